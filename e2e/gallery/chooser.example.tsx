import { useState, type ReactNode } from "react";
import { showCropImageBottomSheet, showMultiChoiceImageBottomSheet } from "../../src/features/media/chooser/sheets.tsx";
import type { MediumFile } from "../../src/features/media/chooser/MediumFile.ts";
import { Actions } from "./Actions.tsx";

const describe = ({ name, type, size }: File) => `${name} ${type} ${size}`;

export default function Choosers(): ReactNode {
  const [chosen, setChosen] = useState<string>();
  const [current, setCurrent] = useState<MediumFile>();
  const tell = (files: readonly File[] | undefined) => setChosen(files?.map(describe).join("\n") ?? "nothing");
  const actions = {
    several: async () => tell(await showMultiChoiceImageBottomSheet({ maxChooseImage: 3 })),
    one: async () => {
      const result = await showCropImageBottomSheet({ current });
      setCurrent(result ?? current);
      tell(result && [result.file]);
    },
  };
  return (
    <>
      <Actions actions={actions} />
      <output className="px-4 text-14 whitespace-pre-wrap">{chosen}</output>
    </>
  );
}
