import { useEffect, type ReactNode } from "react";
import type { Loaded } from "../../core/state/Loaded.ts";
import { useOwnViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";
import { ErrorScreen } from "../../widgets/pages/ErrorScreen.tsx";
import { errorScreenType } from "../../widgets/pages/errorScreenType.ts";
import { LoadingIndicator } from "../../widgets/pages/LoadingIndicator.tsx";
import { PostClient } from "../feed/PostClient.ts";
import type { PostInfo } from "../feed/records.ts";
import { loadedObject } from "../things/loadedObject.ts";

interface Props<Value> {
  readonly load: () => Loaded<Value>;
  /** What the bar says until it is there. */
  readonly title: string;
  readonly children: (value: Value) => ReactNode;
}

/** Gives an editor what it is to change: at once what a card has shown, anything else when it is loaded. */
export function ToEdit<Value>({ load, title, children }: Props<Value>): ReactNode {
  const loaded = useOwnViewModel(load);
  const { value, failure } = useViewState(loaded, (state) => state);
  useEffect(() => {
    if (!loaded.state.value) void loaded.load();
  }, [loaded]);
  if (value) return children(value);
  const failed = errorScreenType(failure);
  if (failed) return <ErrorScreen type={failed} onReload={() => void loaded.load()} />;
  return (
    <>
      <MAppBar title={title} />
      <LoadingIndicator />
    </>
  );
}

interface PostProps {
  readonly postId: string;
  readonly children: (post: PostInfo) => ReactNode;
}

export function PostToEdit({ postId, children }: PostProps): ReactNode {
  return (
    <ToEdit title={t("post-menu.edit-post")} load={() => loadedObject("post", postId, PostClient.getPost)}>
      {children}
    </ToEdit>
  );
}
