import { logError } from "../../../core/log.ts";
import { ViewModel } from "../../../core/state/ViewModel.ts";
import { lookInto } from "../../media/pictures/videoFrames.ts";

const MOST = 16;

/** When to take pictures of a video that is so long, in milliseconds. The shortest one still has its first. */
export function coverTimes(length: number): number[] {
  const step = Math.max(1, Math.floor(length / (MOST - 1)));
  return Array.from({ length: MOST }, (_, index) => index * step).filter((time) => time === 0 || time < length);
}

interface VideoCoversState {
  /** How long the video is, in milliseconds. */
  readonly timeOfVideo: number | undefined;
  /** Pictures of the video, in the order of their times. */
  readonly thumbNails: readonly File[];
  /** More of them are coming. */
  readonly isLoadingThumbNail: boolean;
}

/** What can be the cover of a chosen video. */
export class VideoCovers extends ViewModel<VideoCoversState> {
  private isWanted = true;

  constructor(video: File) {
    super({ timeOfVideo: undefined, thumbNails: [], isLoadingThumbNail: true });
    void this.cut(video);
  }

  override dispose(): void {
    super.dispose();
    this.isWanted = false;
  }

  private async cut(video: File): Promise<void> {
    try {
      await lookInto(video, async ({ length, frameAt }) => {
        this.update({ timeOfVideo: length });
        for (const time of coverTimes(length)) {
          if (!this.isWanted) return;
          const frame = await frameAt(time).catch((failure: unknown) => logError("A picture is left out", failure));
          if (frame) this.update({ thumbNails: [...this.state.thumbNails, frame] });
        }
      });
    } catch (failure) {
      logError("The video can't be looked into", failure);
    }
    this.update({ isLoadingThumbNail: false });
  }
}
