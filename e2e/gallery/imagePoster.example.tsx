import { useState, type ReactNode } from "react";
import { useOwnViewModel } from "../../src/core/state/ViewModel.ts";
import type { MediumFile } from "../../src/features/media/chooser/MediumFile.ts";
import { ImagePoster } from "../../src/features/media/inputs/ImagePoster.tsx";
import { ImagePosterViewModel } from "../../src/features/media/inputs/ImagePosterViewModel.ts";

/** The photos of a post, and what comes out. */
export default function ImagePosterExample(): ReactNode {
  const model = useOwnViewModel(() => new ImagePosterViewModel());
  const [results, setResults] = useState<readonly { name: string; url: string }[]>([]);
  const show = (photos: readonly MediumFile[] = []) =>
    setResults(photos.map(({ file }) => ({ name: file.name, url: URL.createObjectURL(file) })));
  return (
    <>
      <header className="flex h-14 shrink-0 items-center justify-between gap-2 px-4">
        {results.map(({ name, url }) => (
          <img key={url} src={url} alt={`result ${name}`} className="h-12" />
        ))}
        <button className="ml-auto" onClick={() => void model.getImage().then(show)}>
          next
        </button>
      </header>
      <ImagePoster model={model} onPhotoTaken={(photo) => show([photo])} />
    </>
  );
}
