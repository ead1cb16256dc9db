import { useEffectEvent, useId, useLayoutEffect, useRef, useState, type ReactNode } from "react";
import pictureFailed from "../../../assets/images/picture_failed.svg";
import { t } from "../../../core/texts.ts";
import { LoadingIndicator } from "../../../widgets/pages/LoadingIndicator.tsx";
import { CropGestures } from "./CropGestures.ts";
import type { CropArea } from "./drawPicture.ts";
import { previewOf } from "./pictures.ts";
import { useMadeOf } from "./useMadeOf.ts";

interface Props {
  /** Another file needs another key. */
  readonly file: File;
  /** Width divided by height of the frame. */
  readonly ratio: number;
  /** What lay in the frame when the picture was last shown; at first its middle does. */
  readonly area?: CropArea | undefined;
  /** The user has chosen another part of the picture. */
  readonly onCrop: (area: CropArea) => void;
}

/**
 * A picture beneath a frame, to choose the part that is kept. Until it is there, what lies behind shows through. Whoever
 * shows several in turn keeps the area of each, and cuts them out with `cropImage`.
 */
export function CropView({ file, ratio, area, onCrop }: Props): ReactNode {
  const help = useId();
  const frame = useRef<HTMLDivElement>(null);
  const picture = useRef<HTMLImageElement>(null);
  const { url, failure } = useMadeOf(file, previewOf);
  const [state, setState] = useState<"loading" | "ready" | "failed">("loading");
  const isMissing = failure !== undefined || state === "failed";
  const crop = useEffectEvent(onCrop);
  const last = useEffectEvent(() => area);

  useLayoutEffect(() => {
    if (state !== "ready") return undefined;
    const gestures = new CropGestures(frame.current!, picture.current!, (part) => crop(part));
    const shown = last();
    if (shown) gestures.show(shown);
    return gestures.listen();
  }, [state]);

  return (
    <div
      ref={frame}
      role="application" // so that screen readers leave it the keys
      aria-label={t("base.crop-image")}
      aria-describedby={help}
      // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex -- it takes keys, see CropGestures
      tabIndex={0}
      className="group relative -outline-offset-2 flex w-full touch-none overflow-hidden select-none"
      style={{ aspectRatio: ratio }}
    >
      <span id={help} hidden>
        {t("base.crop-by-keys")}
      </span>
      {isMissing ? (
        <img src={pictureFailed} alt="" className="size-full bg-fill object-contain" />
      ) : (
        <img
          ref={picture}
          src={url}
          alt=""
          decoding="async"
          draggable={false}
          onLoad={() => setState("ready")}
          onError={() => url && setState("failed")}
          className={`absolute max-w-none ${state === "ready" ? "" : "invisible"}`}
        />
      )}
      {state === "loading" && !isMissing && <LoadingIndicator />}
      {/* Lines at the thirds, while the picture is moved. */}
      <div className="pointer-events-none absolute inset-0 opacity-0 transition-opacity group-data-held:opacity-100">
        <div className="absolute inset-x-1/3 inset-y-0 border-x border-white/60" />
        <div className="absolute inset-x-0 inset-y-1/3 border-y border-white/60" />
      </div>
    </div>
  );
}
