import { useState, type ReactNode } from "react";
import { CropView } from "../../src/features/media/pictures/CropView.tsx";
import type { CropArea } from "../../src/features/media/pictures/drawPicture.ts";
import { cropImage, POSTER, tellPictureFailure } from "../../src/features/media/pictures/pictures.ts";

/** Crops the files that one chooses, each as it was left in the frame. */
export default function Cropping(): ReactNode {
  const [files, setFiles] = useState<readonly File[]>([]);
  const [shown, setShown] = useState(0);
  const [areas] = useState(() => new Map<File, CropArea>());
  const [results, setResults] = useState<readonly { name: string; url: string }[]>([]);
  const file = files[shown];

  const crop = async () => {
    for (const each of files) {
      const result = await cropImage(each, areas.get(each), POSTER.width, POSTER.height).catch(tellPictureFailure);
      if (result) setResults((former) => [...former, { name: result.name, url: URL.createObjectURL(result) }]);
    }
  };

  return (
    <div className="grow overflow-y-auto pt-safe">
      {file && (
        <CropView
          key={`${shown} ${file.name}`}
          file={file}
          ratio={POSTER.width / POSTER.height}
          area={areas.get(file)}
          onCrop={(area) => areas.set(file, area)}
        />
      )}
      <input type="file" multiple aria-label="files" onChange={(event) => setFiles([...event.currentTarget.files!])} />
      {files.map(({ name }, at) => (
        <button key={name} className="m-2 rounded-lg bg-fill p-3" onClick={() => setShown(at)}>
          {name}
        </button>
      ))}
      <button className="m-2 rounded-lg bg-primary p-3" onClick={() => void crop()}>
        crop
      </button>
      {results.map(({ name, url }) => (
        <img key={url} src={url} alt={`cropped ${name}`} className="w-full" />
      ))}
    </div>
  );
}
