/*
 * Shows a video post on its way without a real upload. It signs in, loads the profile and adds a
 * post, and only then draws the card; the buttons report progress by hand.
 */
import { useEffect, useState, type ReactNode } from "react";
import { photo } from "../../backend/records/photo.ts";
import { AuthClient } from "../../src/features/account/AuthClient.ts";
import { saveToken } from "../../src/features/account/saveTokenAndGoHome.ts";
import { PostsUnderWay } from "../../src/features/composer/cards/PostsUnderWay.tsx";
import { postVideoPostViewModelProvider } from "../../src/features/composer/video/PostVideoPostViewModel.ts";
import { userProfileViewModelProvider } from "../../src/features/profile/UserProfileViewModel.ts";

/**
 * Serves as picture and as key: `goOn` passes the same address as `start`, which ties the progress
 * to this post.
 */
const thumbnail = photo("water-upload", 800, 600).large.url;

async function start(): Promise<void> {
  // The token is saved first, because the profile is loaded for the account it belongs to.
  await saveToken(await AuthClient.loginEmail("quan@example.com", "matkhau123"));
  await userProfileViewModelProvider.read().loadProfile();
  const content = "Giếng khoan đầu tiên của bản đã có nước, cả bản ra xem.";
  postVideoPostViewModelProvider.read().add({ thumbnail, content, end: new AbortController() });
}

const goOn = (progress: number) => postVideoPostViewModelProvider.read().showProgress(thumbnail, progress);

export default function Uploads(): ReactNode {
  const [isReady, setReady] = useState(false);
  // `void` makes the effect return undefined; React would take a returned promise for a cleanup
  // function.
  useEffect(() => void start().then(() => setReady(true)), []);
  return (
    isReady && (
      <>
        <button type="button" onClick={() => goOn(0.75)}>
          half
        </button>
        <button type="button" onClick={() => goOn(1)}>
          all
        </button>
        <PostsUnderWay />
      </>
    )
  );
}
