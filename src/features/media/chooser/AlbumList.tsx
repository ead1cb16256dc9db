import { useEffect, type ReactNode } from "react";
import { formatNumber } from "../../../core/formats/numbers.ts";
import type { Loaded } from "../../../core/state/Loaded.ts";
import { useViewState } from "../../../core/state/ViewModel.ts";
import type { Album } from "../../../platform/pictures/photoLibrary.ts";
import { getBottomPadding } from "../../../widgets/buttons/BottomButtonShadow.tsx";
import { ErrorContent } from "../../../widgets/pages/ErrorScreen.tsx";
import { LoadingIndicator } from "../../../widgets/pages/LoadingIndicator.tsx";
import { Thumbnail } from "./Thumbnail.tsx";

interface Props {
  readonly albums: Loaded<readonly Album[]>;
  readonly onTap: (album: Album) => void;
}

/** The device's albums, each with its newest picture. */
export function AlbumList({ albums, onTap }: Props): ReactNode {
  const { value = [], loading, failure } = useViewState(albums, (state) => state);
  useEffect(() => void albums.load(), [albums]);

  if (value.length === 0 && loading) return <LoadingIndicator />;
  if (value.length === 0 && failure !== undefined)
    return <ErrorContent type="SERVER_ERROR" onReload={() => void albums.load()} />;
  return (
    <ul className="grow overflow-y-auto overscroll-y-none" style={{ paddingBottom: getBottomPadding() }}>
      {value.map((album) => (
        <li key={album.id}>
          <button type="button" onClick={() => onTap(album)} className="flex w-full items-center gap-4 p-4 text-left">
            <span className="min-w-0 grow">
              <span className="text-title-small block truncate text-ink">{album.name}</span>
              <span className="text-headline-small mt-1 block">{formatNumber(album.count)}</span>
            </span>
            {album.newest && <Thumbnail medium={album.newest} size={60} className="size-15 rounded-2xl" />}
          </button>
        </li>
      ))}
    </ul>
  );
}
