import { useEffect, useRef, type ReactNode } from "react";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { usePostsUnderWay } from "../video/PostVideoPostViewModel.ts";
import { FeedInfoPosting } from "./FeedInfoPosting.tsx";

/** What the signed-in user is publishing shows where it will stand. A new one comes into sight. */
export function PostsUnderWay(): ReactNode {
  const posts = usePostsUnderWay();
  const userProfile = useUserLogged();
  const place = useRef<HTMLDivElement>(null);
  const count = useRef(posts.length);
  useEffect(() => {
    if (posts.length > count.current) place.current?.scrollIntoView();
    count.current = posts.length;
  }, [posts.length]);
  return (
    <div ref={place} className="scroll-mt-16">
      {userProfile &&
        posts.map((upload) => (
          <div key={upload.thumbnail} className="border-b-4 border-fill">
            <FeedInfoPosting upload={upload} userProfile={userProfile} />
          </div>
        ))}
    </div>
  );
}
