import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState, type ReactNode } from "react";
import pictureFailed from "../../../assets/images/picture_failed.svg";
import { logError } from "../../../core/log.ts";
import { t } from "../../../core/texts.ts";
import { LoadingIndicator } from "../../../widgets/pages/LoadingIndicator.tsx";
import { CropGestures } from "./CropGestures.ts";
import type { CropArea } from "./drawPicture.ts";
import { toJpeg } from "./pictures.ts";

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
 * A picture beneath a frame, to choose the part that is kept. Whoever shows several in turn keeps the area of each, and
 * cuts them out with `cropImage`.
 */
export function CropView({ file, ratio, area, onCrop }: Props): ReactNode {
  const frame = useRef<HTMLDivElement>(null);
  const picture = useRef<HTMLImageElement>(null);
  const [url, setUrl] = useState<string>();
  const [state, setState] = useState<"loading" | "ready" | "failed">("loading");
  const crop = useEffectEvent(onCrop);
  const last = useEffectEvent(() => area);

  useEffect(() => {
    let isShown = true;
    let address: string | undefined;
    toJpeg(file).then(
      (readable) => isShown && setUrl((address = URL.createObjectURL(readable))),
      (failure: unknown) => {
        logError("Image error", failure);
        setState("failed");
      },
    );
    return () => {
      isShown = false;
      if (address) URL.revokeObjectURL(address);
    };
  }, [file]);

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
      role="img"
      aria-label={t("base.crop-image")}
      className="group relative flex w-full touch-none overflow-hidden bg-fill select-none"
      style={{ aspectRatio: ratio }}
    >
      {state === "failed" ? (
        <img src={pictureFailed} alt="" className="size-full object-contain" />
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
      {state === "loading" && <LoadingIndicator />}
      {/* Lines at the thirds, while the picture is moved. */}
      <div className="pointer-events-none absolute inset-0 opacity-0 transition-opacity group-data-held:opacity-100">
        <div className="absolute inset-x-1/3 inset-y-0 border-x border-white/60" />
        <div className="absolute inset-x-0 inset-y-1/3 border-y border-white/60" />
      </div>
    </div>
  );
}
