import type { ReactNode } from "react";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { usePostsUnderWay } from "../video/PostVideoPostViewModel.ts";
import { FeedInfoPosting } from "./FeedInfoPosting.tsx";

/** What the signed-in user is publishing shows where it will stand: on top of a list. */
export function PostsUnderWay(): ReactNode {
  const posts = usePostsUnderWay();
  const userProfile = useUserLogged();
  return (
    userProfile &&
    posts.map((upload) => (
      <div key={upload.thumbnail} className="border-b-4 border-fill">
        <FeedInfoPosting upload={upload} userProfile={userProfile} />
      </div>
    ))
  );
}
