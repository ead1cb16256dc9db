import type { ReactNode } from "react";
import { useField } from "../../../core/state/Form.ts";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import type { PostBackground } from "../../feed/records.ts";
import type { CreateBackgroundPostViewModel } from "./CreateBackgroundPostViewModel.ts";

interface Props {
  readonly model: CreateBackgroundPostViewModel;
  readonly background: PostBackground;
}

/** A background to choose. */
export function BackgroundTile({ model, background }: Props): ReactNode {
  const { value: chosen, onChanged: choose } = useField(model, "background");
  const all = useViewState(model.backgrounds, ({ value = [] }) => value);
  const isChosen = chosen?.id === background.id;
  return (
    <button
      type="button"
      aria-label={t("post.background-of", all.indexOf(background) + 1, all.length)}
      aria-pressed={isChosen}
      onMouseDown={(event) => event.preventDefault()} // the focus, and with it the keyboard, stays in the text
      onClick={() => choose(background)}
      className={`block aspect-square w-full overflow-hidden rounded-lg border-2 ${isChosen ? "border-primary" : "border-divider"}`}
    >
      <Picture photo={background.photo} width={72} height={72} className="size-full" />
    </button>
  );
}
