/*
 * Opens the video player in two ways: with a file as if just chosen, and with the link of a posted
 * video.
 */
import type { ReactNode } from "react";
import { openPlayVideo } from "../../src/features/video/routes.ts";
import { Actions } from "./Actions.tsx";

async function takeVideo(): Promise<File> {
  const answer = await fetch("/server/videos/bien.webm");
  return new File([await answer.blob()], "bien.webm", { type: "video/webm" });
}

export default function VideoPreviews(): ReactNode {
  return (
    <Actions
      actions={{
        // File and link name different videos, so what plays tells which of them was used.
        chosen: async () => openPlayVideo({ videoFile: await takeVideo(), videoLink: "/server/videos/lost.webm" }),
        posted: () => openPlayVideo({ videoLink: "/server/videos/nui.webm" }),
      }}
    />
  );
}
