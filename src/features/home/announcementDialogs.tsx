import { useEffect, type ReactNode } from "react";
import IconCloseCircle from "~icons/tabler/circle-x";
import heart from "../../assets/images/heart_version_icon.svg";
import corner from "../../assets/images/left_version_icon.svg";
import { MAIN_MENU } from "../../core/navigation/mainMenu.ts";
import { navigator, useRoute } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { CloseButton } from "../../widgets/bars/CloseButton.tsx";
import { PrimaryButton } from "../../widgets/buttons/PrimaryButton.tsx";
import { asDialog } from "../../widgets/dialogs/DialogFrame.tsx";
import { openDialog } from "../../widgets/dialogs/dialogs.tsx";
import { Picture } from "../../widgets/pictures/Picture.tsx";
import { PhotoCarousel } from "./PhotoCarousel.tsx";

/** What a tap does. The dialog stays open until `close` is called. */
type Action = (close: () => void) => void;

interface CardProps {
  readonly name: string;
  readonly onClose: Action | undefined;
  readonly children: ReactNode;
}

function Card({ name, onClose, children }: CardProps): ReactNode {
  const route = useRoute();
  return (
    <div
      {...asDialog(name)}
      className="relative m-4 max-h-full w-full overflow-y-auto rounded-2xl bg-white px-4 pb-8 outline-none"
    >
      <img src={corner} alt="" className="absolute top-0 left-0 h-12 w-20" />
      {onClose && (
        <div className="absolute top-4 right-4 text-primary">
          <CloseButton onTap={() => onClose(() => route.close())} />
        </div>
      )}
      {children}
    </div>
  );
}

interface VersionProps {
  /** Leaves no way but the update. */
  readonly forceUpdate: boolean;
  readonly photos: readonly string[];
  /** The answer: update now, or another time. */
  readonly onUpdate: (now: boolean, close: () => void) => void;
  readonly onClose?: Action;
}

/** A new version of the app. */
function Version({ forceUpdate, photos, onUpdate, onClose }: VersionProps): ReactNode {
  const route = useRoute();
  const answer = (now: boolean) => () => onUpdate(now, () => route.close());
  return (
    <Card name={t("base.new-version")} onClose={forceUpdate ? undefined : onClose}>
      <div className="px-8 pt-16">
        {photos.length > 0 ? (
          <PhotoCarousel photos={photos} />
        ) : (
          <p className="text-display-medium pt-4 text-center text-balance">{t("base.new-version")}</p>
        )}
      </div>
      <div className="relative pt-8">
        <img src={heart} alt="" className="pointer-events-none absolute -top-2.5 right-0 h-12.5 w-11.25" />
        <PrimaryButton text={t("base.update-now")} padding="h-12 px-4" onPressed={answer(true)} />
        {!forceUpdate && (
          <button type="button" onClick={answer(false)} className="h-12 w-full text-14 font-semibold text-primary">
            {t("base.another-time")}
          </button>
        )}
      </div>
    </Card>
  );
}

interface ReleaseProps {
  readonly photos: readonly string[];
  readonly onClose: Action;
}

/** What the installed version brought. */
function Release({ photos, onClose }: ReleaseProps): ReactNode {
  return (
    <Card name={t("base.release-notes")} onClose={onClose}>
      <div className="px-8 pt-17">
        <PhotoCarousel photos={photos} />
      </div>
    </Card>
  );
}

interface PopupProps {
  readonly photo: string;
  /** Seconds after which it closes by itself; it stays without them. */
  readonly displayTime?: number | null | undefined;
  readonly onClick: Action;
  readonly onClose: Action;
}

/** A picture that leads somewhere. */
function PopupDialog({ photo, displayTime, onClick, onClose }: PopupProps): ReactNode {
  const route = useRoute<boolean>();
  useEffect(() => {
    if (!displayTime || displayTime < 0) return undefined;
    const timer = setTimeout(() => {
      if (navigator.topPage?.name === MAIN_MENU) route.close(false);
    }, displayTime * 1000);
    return () => clearTimeout(timer);
  }, [displayTime, route]);

  const press = (action: Action) => () => action(() => route.close());
  return (
    <div
      {...asDialog(t("base.announcement"))}
      className="mx-4 my-6 flex w-full max-w-78.75 flex-col gap-4 outline-none"
    >
      <button type="button" aria-label={t("base.close")} onClick={press(onClose)} className="thumb self-end text-white">
        <IconCloseCircle className="size-6" />
      </button>
      <button type="button" aria-label={t("base.see-details")} onClick={press(onClick)}>
        <Picture photo={photo} width={315} height={420} className="h-auto w-full rounded-2xl" />
      </button>
    </div>
  );
}

/** Announces a version. Like the others, it gives back when the dialog has been closed. */
export const onCheckVersion = (props: VersionProps): Promise<void> => openDialog(<Version {...props} />).result;

export const onCheckRelease = (props: ReleaseProps): Promise<void> => openDialog(<Release {...props} />).result;

/** False when its time has run out. */
export const onCheckPopup = (props: PopupProps): Promise<boolean | undefined> =>
  openDialog<boolean>(<PopupDialog {...props} />).result;
