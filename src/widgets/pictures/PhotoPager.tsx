import {
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
  type ComponentProps,
  type ReactNode,
  type RefObject,
} from "react";
import pictureFailed from "../../assets/images/picture_failed.svg";
import { photoUrl, type Photo } from "../../core/records/media.ts";
import { t } from "../../core/texts.ts";
import { LoadingIndicator } from "../pages/LoadingIndicator.tsx";
import { missPicture } from "./missedPictures.ts";
import { GAP, PhotoGestures } from "./PhotoGestures.ts";
import { NO_PICTURE } from "./Picture.tsx";

/** What shows where no photo has come. */
const STAND_INS: readonly (string | null)[] = [pictureFailed, NO_PICTURE];

/** A picture as large as it fits into its place. What it leaves clear is white there, and black around it. */
function FittedPicture({ onLoad, ...picture }: ComponentProps<"img">): ReactNode {
  const [ratio, setRatio] = useState<number>();
  return (
    <img
      {...picture}
      alt=""
      draggable={false}
      className={`absolute inset-0 m-auto size-full object-contain ${ratio ? "bg-white" : ""}`}
      style={ratio ? { width: `min(100cqw, 100cqh * ${ratio})`, height: `min(100cqh, 100cqw / ${ratio})` } : undefined}
      onLoad={(event) => {
        const { naturalWidth, naturalHeight } = event.currentTarget;
        const hasCome = !STAND_INS.includes(event.currentTarget.getAttribute("src"));
        setRatio(hasCome ? naturalWidth / naturalHeight : undefined);
        onLoad?.(event);
      }}
    />
  );
}

/** One photo in its best size. As long as that isn't there, the size that a card has just shown stands in for it. */
function LargePhoto({ photo }: { photo: Photo | null | undefined }): ReactNode {
  const [isThere, setThere] = useState(false);
  const preview = photo && photoUrl(photo, innerWidth, 0);
  const miss = (image: HTMLImageElement) =>
    missPicture(image, preview && image.getAttribute("src") !== preview ? preview : pictureFailed);
  return (
    <>
      {/* It stays beneath: a large photo that has arrived is still to be unpacked. */}
      {preview && preview !== photo.large?.url && (
        <FittedPicture src={preview} onError={({ currentTarget }) => missPicture(currentTarget, NO_PICTURE)} />
      )}
      <FittedPicture
        src={photo?.large?.url || pictureFailed}
        decoding="async"
        onLoad={() => setThere(true)}
        onError={({ currentTarget }) => miss(currentTarget)}
      />
      {!isThere && (
        <div className="absolute inset-0 flex">
          <LoadingIndicator />
        </div>
      )}
    </>
  );
}

interface Props {
  readonly photos: readonly { readonly id: string; readonly urls?: Photo | null | undefined }[];
  readonly index: number;
  readonly onTurn: (index: number) => void;
  /** How much lies over the photos at their upper and lower end, in pixels. */
  readonly covered: () => readonly [above: number, below: number];
  /** The photo is pulled down, so that what lies beneath shows through: 0 is not at all, 1 is all of it. */
  readonly onPull: (share: number, isHeld: boolean) => void;
  readonly onLeave: () => void;
  /** Its parts lie over the edges of the photos, and leave fingers that move aside to them. */
  readonly overlay: RefObject<HTMLElement | null>;
  /** Lies over the current photo. Fingers that come down on it move the photo all the same. */
  readonly children?: ReactNode;
}

/** Photos that fill the screen, for fingers: aside to the next, two of them or a double tap to enlarge, down to leave. */
export function PhotoPager({ photos, index, overlay, children, ...on }: Props): ReactNode {
  const stage = useRef<HTMLDivElement>(null);
  const row = useRef<HTMLDivElement>(null);
  const gestures = useRef<PhotoGestures>(null);
  const slides = useRef(new Map<number, HTMLElement>());
  const count = useEffectEvent(() => photos.length);
  const covered = useEffectEvent(on.covered);
  const turn = useEffectEvent(on.onTurn);
  const pull = useEffectEvent(on.onPull);
  const leave = useEffectEvent(on.onLeave);
  const first = useEffectEvent(() => index);

  useLayoutEffect(() => {
    const hooks = {
      count: () => count(),
      photoAt: (at: number) => slides.current.get(at),
      covered: () => covered(),
      turn: (to: number) => turn(to),
      pull: (share: number, isHeld: boolean) => pull(share, isHeld),
      leave: () => leave(),
    };
    gestures.current = new PhotoGestures(stage.current!, row.current!, hooks, first());
    return gestures.current.listen();
  }, []);
  useLayoutEffect(() => gestures.current?.show(index), [index]);
  useEffect(() => gestures.current!.listenOn(overlay.current!), [overlay]);

  useEffect(() => {
    const turnByKey = ({ key }: KeyboardEvent) => {
      if (stage.current!.closest("[inert]")) return; // a menu or a question lies over the photo that it is about
      if (key === "ArrowRight") gestures.current?.turnBy(1);
      if (key === "ArrowLeft") gestures.current?.turnBy(-1);
    };
    addEventListener("keydown", turnByKey);
    return () => removeEventListener("keydown", turnByKey);
  }, []);

  return (
    <div ref={stage} className="absolute inset-0 touch-none overflow-hidden select-none">
      <div ref={row} className="size-full will-change-transform">
        {photos.map(
          (photo, at) =>
            Math.abs(at - index) <= 1 && (
              <div
                key={photo.id}
                role="img"
                aria-label={t("base.photo-of", at + 1, photos.length)}
                aria-hidden={at !== index}
                className="absolute inset-y-0 w-full"
                style={{ left: `calc(${at} * (100% + ${GAP}px))` }}
              >
                <div
                  ref={(element) => {
                    if (element) slides.current.set(at, element);
                    return () => void slides.current.delete(at);
                  }}
                  className="relative size-full [container-type:size]"
                >
                  <LargePhoto photo={photo.urls} />
                </div>
              </div>
            ),
        )}
      </div>
      {children}
    </div>
  );
}
