import { useEffect, useState, type ReactNode } from "react";
import { photo } from "../../backend/records.ts";
import { FeedInfoPosting } from "../../src/features/composer/cards/FeedInfoPosting.tsx";
import {
  postVideoPostViewModelProvider,
  usePostsUnderWay,
  type CreateVideoPostModel,
} from "../../src/features/composer/PostVideoPostViewModel.ts";
import { AuthClient } from "../../src/features/account/AuthClient.ts";
import { saveToken } from "../../src/features/account/saveTokenAndGoHome.ts";
import { userProfileViewModelProvider, useUserLogged } from "../../src/features/profile/UserProfileViewModel.ts";

/** A video whose file and still have come so far, in per cent. */
const upload = (video?: number, thumbnail?: number): CreateVideoPostModel => ({
  mediaUploadSessionId: "1",
  mediaUploadObjects: [
    {
      video: { path: "", progress: video },
      thumbnail: { path: photo("water-upload", 800, 600).large.url, progress: thumbnail },
    },
  ],
  content: "Giếng khoan đầu tiên của bản đã có nước, cả bản ra xem.",
});

async function start(): Promise<void> {
  await saveToken(await AuthClient.loginEmail("quan@example.com", "matkhau123"));
  await userProfileViewModelProvider.read().loadProfile();
  postVideoPostViewModelProvider.read().keep(upload());
}

function Shown(): ReactNode {
  const userProfile = useUserLogged();
  const posts = usePostsUnderWay();
  const goOn = (video: number, thumbnail: number) =>
    postVideoPostViewModelProvider.read().keep(upload(video, thumbnail));
  return (
    <>
      <button type="button" onClick={() => goOn(50, 100)}>
        half
      </button>
      <button type="button" onClick={() => goOn(100, 100)}>
        all
      </button>
      {userProfile &&
        posts.map((post) => (
          <FeedInfoPosting key={post.mediaUploadSessionId} upload={post} userProfile={userProfile} />
        ))}
    </>
  );
}

export default function Uploads(): ReactNode {
  const [isReady, setReady] = useState(false);
  useEffect(() => void start().then(() => setReady(true)), []);
  return isReady && <Shown />;
}
