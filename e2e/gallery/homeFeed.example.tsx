import type { ReactNode } from "react";
import { navigator } from "../../src/core/navigation/navigator.ts";
import { homeFeedViewModelProvider } from "../../src/features/feed/HomeFeedViewModel.ts";
import { HomeScreen } from "../../src/features/home/HomeScreen.tsx";

/** Where somebody changes the last post that has been loaded. */
function Editor(): ReactNode {
  const save = () => {
    const home = homeFeedViewModelProvider.read();
    const post = home.feed.state.items!.findLast((item) => item.post)!.post!;
    home.updateFeed({ kind: "post", record: { ...post, content: "Đã sửa" } }, { isScrollToTop: true });
    void navigator.back();
  };
  return (
    <button type="button" className="p-20" onClick={save}>
      save
    </button>
  );
}

export default function HomeFeed(): ReactNode {
  return (
    <>
      <button type="button" className="p-4" onClick={() => navigator.open(<Editor />)}>
        edit
      </button>
      <HomeScreen />
    </>
  );
}
