import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from "react";
import IconDown from "~icons/tabler/chevron-down";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { whenBack } from "../../../platform/lifecycle.ts";
import { PhotoGallery, type Medium, type MediumType } from "../../../platform/pictures/photoLibrary.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { showGoSettingPhotoPermission } from "../../../widgets/dialogs/prompts.tsx";
import { MSelectChip } from "../../../widgets/fields/MSelectChip.tsx";
import { ErrorContent } from "../../../widgets/pages/ErrorScreen.tsx";
import { errorScreenType } from "../../../widgets/pages/errorScreenType.ts";
import { Panel } from "../../../widgets/sheets/Panel.tsx";
import { AlbumList } from "./AlbumList.tsx";
import { GalleryViewModel, isRefused } from "./GalleryViewModel.ts";
import { MediaGrid } from "./MediaGrid.tsx";
import { ChoosingContext, type Choosing } from "./MediumTile.tsx";
import { shoot } from "./shoot.ts";
import { toggledMedium } from "./toggledMedium.ts";

interface Props {
  readonly mediumType?: MediumType;
  /** In the order of choice. The owner keeps it, and can leave out what he likes. */
  readonly selectedMedia: readonly Medium[];
  readonly onChangeSelectedImage: (media: readonly Medium[]) => void;
  readonly onPhotoTaken: (file: File) => void;
  /** What was recorded can't be sent. */
  readonly onTooLarge?: () => void;
  readonly useHeader?: boolean;
  /** Lets the user choose several, after choosing one alone at first. */
  readonly canSwitchChoiceMode?: boolean;
  /** Whether several can be chosen where the user can't switch that. */
  readonly multiChoice?: boolean;
  readonly maxChooseImage?: number;
  readonly multiChoiceCanUnselectLastItem?: boolean;
  /** Chooses the newest at the start, when nothing is chosen. */
  readonly autoSelect?: boolean;
  /** With it, the first tap on one of several chosen photos only shows it. */
  readonly onChangeViewingImage?: (medium: Medium) => void;
  /** Another photo counts in the place of those that are chosen: none is marked until one of them is tapped. */
  readonly isSetAside?: boolean;
  /** Puts a close button into the header. */
  readonly onClose?: () => void;
  readonly isAlbumNameCentred?: boolean;
}

/** The device's albums, in which the user chooses photos or makes one. It fills its place. */
export function ImageChooser({
  mediumType = "image",
  selectedMedia,
  onChangeSelectedImage,
  onPhotoTaken,
  onTooLarge,
  useHeader = true,
  canSwitchChoiceMode = true,
  multiChoice = true,
  maxChooseImage = 10,
  multiChoiceCanUnselectLastItem: canUnselectLastItem = true,
  autoSelect = true,
  onChangeViewingImage,
  isSetAside = false,
  onClose,
  isAlbumNameCentred = true,
}: Props): ReactNode {
  const gallery = useOwnViewModel(() => new GalleryViewModel(mediumType));
  const { access, open, failure } = useViewState(gallery, (state) => state);
  const newest = open?.newest;
  useEffect(() => void gallery.load(), [gallery]);
  const [isListOpen, setListOpen] = useState(false);
  const [isMultiChoice, setMultiChoice] = useState(canSwitchChoiceMode ? selectedMedia.length > 1 : multiChoice);
  const [lastTapped, setLastTapped] = useState<string>();

  const rules = { isMultiChoice, maxChooseImage, canUnselectLastItem };
  /** What further ones are added to. A single one that gave way to another may have been chosen by itself. */
  const kept = isSetAside && selectedMedia.length === 1 ? [] : selectedMedia;
  const isChosen = (medium: Medium) => selectedMedia.some(({ id }) => id === medium.id);
  const toggle = (medium: Medium) => {
    if (isSetAside && isChosen(medium)) return onChangeViewingImage?.(medium);
    const media = toggledMedium(kept, medium, rules);
    if (media !== kept) onChangeSelectedImage(media);
  };
  const tap = (medium: Medium) => {
    setLastTapped(medium.id);
    if (onChangeViewingImage && isMultiChoice && isChosen(medium) && medium.id !== lastTapped)
      onChangeViewingImage(medium);
    else toggle(medium);
  };

  const choose = useEffectEvent((medium: Medium) => {
    if (autoSelect && !isSetAside && selectedMedia.length === 0) toggle(medium);
  });
  useEffect(() => {
    if (newest) choose(newest);
  }, [newest]);

  const mayHaveAllowed = useRef(false);
  const allow = async () => {
    await gallery.askAgain();
    if (gallery.state.access !== "permanentlyDenied") return;
    await showGoSettingPhotoPermission();
    mayHaveAllowed.current = true;
  };

  /** Photos may have been deleted meanwhile, and others taken. */
  const lookAgain = useEffectEvent(async () => {
    if (!open) return;
    const areThere = await Promise.all(selectedMedia.map((medium) => PhotoGallery.isThere(medium)));
    if (areThere.includes(false)) onChangeSelectedImage(selectedMedia.filter((_, index) => areThere[index]));
    await (mayHaveAllowed.current ? gallery.askAgain() : gallery.renew());
    mayHaveAllowed.current = false;
  });
  useEffect(() => whenBack(() => void lookAgain()), []);

  const switchChoiceMode = (toMultiChoice: boolean) => {
    setMultiChoice(toMultiChoice);
    if (!toMultiChoice && selectedMedia.length > 0) onChangeSelectedImage(selectedMedia.slice(-1));
  };

  const takeOne = async () => {
    const file = await shoot(mediumType, onTooLarge);
    if (file) onPhotoTaken(file);
  };
  const pickFiles = async () => {
    const added = await gallery.addFiles(isMultiChoice);
    const all = added.reduce((media, medium) => toggledMedium(media, medium, rules), kept);
    if (all !== kept) onChangeSelectedImage(all);
  };

  const choosing: Choosing = {
    isVideo: mediumType === "video",
    selectedMedia: isSetAside ? [] : selectedMedia,
    isMultiChoice,
    total: open?.total ?? 0,
    onTap: tap,
    onTapNumber: onChangeViewingImage && toggle,
    onShoot: () => void takeOne(),
    onPickFiles: () => void pickFiles(),
  };

  const canSwitch = canSwitchChoiceMode && !isListOpen;
  return (
    <div className="flex min-h-0 grow flex-col">
      {useHeader && (
        <header
          className={`relative flex h-12 shrink-0 items-center gap-4 px-4 ${isAlbumNameCentred && !canSwitchChoiceMode ? "justify-center" : ""}`}
        >
          <button
            type="button"
            aria-label={open ? undefined : t("base.loading")}
            aria-expanded={isListOpen}
            onClick={() => setListOpen(!isListOpen)}
            className="text-title-small flex min-h-10 min-w-0 items-center gap-1.5 text-ink"
          >
            <span className="truncate">{open?.album.name}</span>
            <IconDown className={`size-5 shrink-0 transition-transform ${isListOpen ? "rotate-180" : ""}`} />
          </button>
          {canSwitch && (
            <div className="ml-auto shrink-0">
              <MSelectChip
                text={t("post.choose-many")}
                isSelected={isMultiChoice}
                onChanged={switchChoiceMode}
                disabled={!newest}
              />
            </div>
          )}
          {onClose && (
            <div className="absolute right-4">
              <CloseButton onTap={onClose} />
            </div>
          )}
        </header>
      )}
      <div className="relative flex min-h-0 grow flex-col">
        <div inert={isListOpen} className="flex min-h-0 grow flex-col">
          {isRefused(access) && (
            <p className="flex shrink-0 items-center gap-2 pl-4 text-13 text-grey">
              <span className="grow">{t("base.photos-not-allowed")}</span>
              <button type="button" onClick={() => void allow()} className="text-title-small min-h-10 shrink-0 px-4">
                {t("base.allow")}
              </button>
            </p>
          )}
          <ChoosingContext value={choosing}>
            {failure === undefined ? (
              <MediaGrid open={open} needsFiles={PhotoGallery.needsFiles || isRefused(access)} />
            ) : (
              <ErrorContent type={errorScreenType(failure) ?? "SERVER_ERROR"} onReload={() => void gallery.load()} />
            )}
          </ChoosingContext>
        </div>
        {isListOpen && (
          <Panel name={t("base.albums")} className="absolute inset-0 bg-white">
            <AlbumList
              albums={gallery.albums}
              onTap={(chosen) => {
                setListOpen(false);
                void gallery.show(chosen);
              }}
            />
          </Panel>
        )}
      </div>
    </div>
  );
}
