import { useState, type ReactNode } from "react";
import type { MediumFile, MediumFileVideo } from "../../src/features/media/chooser/MediumFile.ts";
import {
  showCropImageBottomSheet,
  showMultiChoiceImageBottomSheet,
  showVideoBottomSheet,
} from "../../src/features/media/chooser/sheets.tsx";
import { Actions } from "./Actions.tsx";

/** Pictures with their measures, as one sees them. */
async function describe(file: File): Promise<string> {
  if (!/jpeg|png/.test(file.type)) return `${file.type} ${file.size}`;
  const { width, height } = await createImageBitmap(file);
  return `${file.name} ${width} × ${height}`;
}

export default function Choosers(): ReactNode {
  const [chosen, setChosen] = useState<string>();
  const [current, setCurrent] = useState<MediumFile>();
  const [currentVideo, setCurrentVideo] = useState<MediumFileVideo>();
  const tell = async (files: readonly File[] | undefined) =>
    setChosen(files ? (await Promise.all(files.map(describe))).join("\n") : "nothing");
  const actions = {
    several: async () => tell(await showMultiChoiceImageBottomSheet({ maxChooseImage: 3 })),
    one: async () => {
      const result = await showCropImageBottomSheet({ current });
      setCurrent(result ?? current);
      await tell(result && [result.file]);
    },
    video: async () => {
      const result = await showVideoBottomSheet(currentVideo);
      if (result === "tooLarge") return setChosen("too large");
      setCurrentVideo(result ?? currentVideo);
      await tell(result && [result.file, result.thumbnail]);
    },
  };
  return (
    <>
      <Actions actions={actions} />
      <output className="px-4 text-14 whitespace-pre-wrap">{chosen}</output>
    </>
  );
}
