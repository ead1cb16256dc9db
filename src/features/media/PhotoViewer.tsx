import { useEffect, useRef, type ReactNode } from "react";
import IconMore from "~icons/tabler/dots";
import { useRoute } from "../../core/navigation/navigator.ts";
import type { Photo } from "../../core/records/media.ts";
import { t } from "../../core/texts.ts";
import { setStatusBarOver } from "../../platform/statusBar.ts";
import { CloseButton } from "../../widgets/bars/CloseButton.tsx";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";
import { PhotoPager } from "../../widgets/pictures/PhotoPager.tsx";
import { showActionSheet, type Action } from "../../widgets/sheets/ActionSheet.tsx";
import { savePhotoToGalery, sharePhoto } from "./photoActions.ts";

interface Props {
  readonly photos: readonly { readonly id: string; readonly urls?: Photo | null | undefined }[];
  readonly index?: number;
  readonly onTurn?: (index: number) => void;
  /** Stands in the middle of the bar. */
  readonly title?: string | undefined;
  /** What the menu offers besides saving and sharing: before them, and after. */
  readonly firstActions?: readonly Action[];
  readonly actions?: readonly Action[];
  /** Lies over the middle of the current photo. */
  readonly button?: ReactNode;
  /** Lies over the lower edge. */
  readonly children?: ReactNode;
}

/** A page of photos on black ground, through which the page beneath shows while a photo is pulled down. */
export function PhotoViewer({
  photos,
  index = 0,
  onTurn = () => {},
  title,
  firstActions = [],
  actions = [],
  button,
  children,
}: Props): ReactNode {
  const route = useRoute();
  const ground = useRef<HTMLDivElement>(null);
  const frame = useRef<HTMLDivElement>(null);

  useEffect(() => {
    void setStatusBarOver("dark");
    return () => void setStatusBarOver("light");
  }, []);

  const showThrough = (share: number, isHeld: boolean) => {
    const transition = isHeld ? "none" : "opacity 200ms";
    Object.assign(ground.current!.style, { transition, opacity: 1 - share });
    Object.assign(frame.current!.style, { transition, opacity: 1 - Math.min(1, share * 4) });
  };

  const covered = () => {
    const [bar, caption] = frame.current!.children;
    return [bar!.clientHeight, caption?.clientHeight ?? 0] as const;
  };

  const withUrl = (act: (url: string) => unknown) => () => {
    const url = photos[index]?.urls?.large?.url;
    if (url) void act(url);
  };
  const openMenu = () =>
    showActionSheet({
      actions: [
        ...firstActions,
        { label: t("base.save-photo"), run: withUrl(savePhotoToGalery) },
        { label: t("base.share-photo"), run: withUrl(sharePhoto) },
        ...actions,
      ],
      closeText: t("base.close"),
    });

  return (
    <>
      <div ref={ground} className="absolute inset-0 bg-black" />
      <PhotoPager
        photos={photos}
        index={index}
        onTurn={onTurn}
        covered={covered}
        overlay={frame}
        onPull={showThrough}
        onLeave={() => route.close()}
      >
        {button}
      </PhotoPager>
      <div
        ref={frame}
        className="pointer-events-none relative flex min-h-0 grow flex-col justify-between *:pointer-events-auto *:touch-pan-y"
      >
        <MAppBar
          name={t("base.photos")}
          backgroundColor="bg-black/60"
          centerTitle
          backButton={
            <div className="text-white">
              <CloseButton />
            </div>
          }
          titleWidget={title && <p className="text-14 text-white">{title}</p>}
          actions={
            <button type="button" aria-label={t("post.more")} onClick={openMenu} className="thumb mx-4 text-white">
              <IconMore className="size-5" />
            </button>
          }
        />
        {children}
      </div>
    </>
  );
}
