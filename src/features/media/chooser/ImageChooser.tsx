import { useEffect, useEffectEvent, useState, type ReactElement, type ReactNode } from "react";
import IconDown from "~icons/tabler/chevron-down";
import { t } from "../../../core/texts.ts";
import { useOwnViewModel, useViewState } from "../../../core/ViewModel.ts";
import { whenBack } from "../../../platform/lifecycle.ts";
import { PhotoGallery, type Medium, type MediumType } from "../../../platform/photoLibrary.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { showGoSettingPhotoPermission } from "../../../widgets/dialogs/prompts.tsx";
import { MSelectChip } from "../../../widgets/fields/MSelectChip.tsx";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { useAppWidth } from "../../../widgets/pictures/useAppWidth.ts";
import { AlbumList } from "./AlbumList.tsx";
import { GalleryViewModel, isMedium, type Tile } from "./GalleryViewModel.ts";
import { CameraTile, ChoosingContext, COLUMNS, FilesTile, MediumTile, type Choosing } from "./MediumTile.tsx";
import { shoot } from "./shoot.ts";
import { toggledMedium } from "./toggledMedium.ts";

interface Props {
  readonly mediumType?: MediumType;
  /** In the order of choice. The owner keeps it, and can leave out what he likes. */
  readonly selectedMedia: readonly Medium[];
  readonly onChangeSelectedImage: (media: readonly Medium[]) => void;
  readonly onPhotoTaken: (file: File) => void;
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
  /** Puts a close button into the header. */
  readonly onClose?: () => void;
  readonly isAlbumNameCentred?: boolean;
  /** The device doesn't let the app see its photos, and the user knows. */
  readonly onPermissionDenied?: () => void;
}

const draw = (isVideo: boolean) =>
  function drawTile(tile: Tile, index: number, tiles: readonly Tile[]): ReactElement {
    if (tile === "camera") return <CameraTile isVideo={isVideo} />;
    if (tile === "files") return <FilesTile />;
    return <MediumTile medium={tile} index={index - tiles.findIndex(isMedium)} />;
  };

const drawImages = draw(false);
const drawVideos = draw(true);

/** The device's albums, in which the user chooses photos or makes one. It fills its place. */
export function ImageChooser({
  mediumType = "image",
  selectedMedia,
  onChangeSelectedImage,
  onPhotoTaken,
  useHeader = true,
  canSwitchChoiceMode = true,
  multiChoice = true,
  maxChooseImage = 10,
  multiChoiceCanUnselectLastItem: canUnselectLastItem = true,
  autoSelect = true,
  onChangeViewingImage,
  onClose,
  isAlbumNameCentred = true,
  onPermissionDenied,
}: Props): ReactNode {
  const gallery = useOwnViewModel(() => new GalleryViewModel(mediumType));
  const { access, album } = useViewState(gallery, (state) => state);
  const hasLoaded = useViewState(gallery.tiles, ({ items }) => items !== undefined);
  const total = useViewState(gallery.tiles, (state) => state.total ?? 0);
  const isEmpty = useViewState(gallery.tiles, ({ items = [] }) => !items.some(isMedium));
  const [isListOpen, setListOpen] = useState(false);
  const [isMultiChoice, setMultiChoice] = useState(!canSwitchChoiceMode && multiChoice);
  const [lastTapped, setLastTapped] = useState<string>();
  const rowHeight = useAppWidth() / COLUMNS;

  const rules = { isMultiChoice, maxChooseImage, canUnselectLastItem };
  const toggle = (medium: Medium) => {
    const media = toggledMedium(selectedMedia, medium, rules);
    if (media !== selectedMedia) onChangeSelectedImage(media);
  };
  const tap = (medium: Medium) => {
    const isChosen = selectedMedia.some(({ id }) => id === medium.id);
    setLastTapped(medium.id);
    if (onChangeViewingImage && isMultiChoice && isChosen && medium.id !== lastTapped) onChangeViewingImage(medium);
    else toggle(medium);
  };

  const selectNewest = useEffectEvent(() => {
    const newest = gallery.tiles.state.items?.find(isMedium);
    if (autoSelect && selectedMedia.length === 0 && newest) toggle(newest);
  });
  useEffect(() => {
    if (hasLoaded) selectNewest();
  }, [hasLoaded]);

  const leave = useEffectEvent(() => onPermissionDenied?.());
  useEffect(() => {
    if (access === "denied") leave();
    if (access === "permanentlyDenied") void showGoSettingPhotoPermission().then(() => leave());
  }, [access]);

  /** Photos may have been deleted meanwhile, and others taken. */
  const lookAgain = useEffectEvent(async () => {
    if (!album) return;
    const areThere = await Promise.all(selectedMedia.map(PhotoGallery.isThere));
    if (areThere.includes(false)) onChangeSelectedImage(selectedMedia.filter((_, index) => areThere[index]));
    await gallery.tiles.renew();
    selectNewest();
  });
  useEffect(() => whenBack(() => void lookAgain()), []);

  const switchChoiceMode = (toMultiChoice: boolean) => {
    setMultiChoice(toMultiChoice);
    if (!toMultiChoice && selectedMedia.length > 0) onChangeSelectedImage(selectedMedia.slice(-1));
  };

  const takeOne = async () => {
    const file = await shoot(mediumType);
    if (file) onPhotoTaken(file);
  };
  const pickFiles = async () => {
    const added = await gallery.addFiles(isMultiChoice);
    const all = added.reduce((media, medium) => toggledMedium(media, medium, rules), selectedMedia);
    if (all !== selectedMedia) onChangeSelectedImage(all);
  };

  const choosing: Choosing = {
    selectedMedia,
    isMultiChoice,
    total,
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
            aria-expanded={isListOpen}
            onClick={() => setListOpen(!isListOpen)}
            className="text-title-small flex min-h-10 min-w-0 items-center gap-1.5 text-ink"
          >
            <span className="truncate">{album?.name}</span>
            <IconDown className={`size-5 shrink-0 transition-transform ${isListOpen ? "rotate-180" : ""}`} />
          </button>
          {canSwitch && (
            <div className="ml-auto shrink-0">
              <MSelectChip
                text={t("post.choose-many")}
                isSelected={isMultiChoice}
                onChanged={switchChoiceMode}
                disabled={isEmpty}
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
        <ChoosingContext value={choosing}>
          <PagedListView
            list={gallery.tiles}
            columns={COLUMNS}
            itemSize={rowHeight}
            canRefresh={false}
            lastWords={<div className="h-18" />}
          >
            {mediumType === "video" ? drawVideos : drawImages}
          </PagedListView>
        </ChoosingContext>
        {isListOpen && (
          <div className="absolute inset-0 flex flex-col bg-white">
            <AlbumList
              albums={gallery.albums}
              onTap={(chosen) => {
                setListOpen(false);
                void gallery.show(chosen);
              }}
            />
          </div>
        )}
      </div>
    </div>
  );
}
