import type { ReactNode, RefObject } from "react";
import IconCamera from "~icons/tabler/camera";
import IconSend from "~icons/tabler/send-2";
import { MTextFormField } from "../fields/MTextFormField.tsx";

interface Props {
  readonly value: string;
  readonly onChanged: (text: string) => void;
  readonly hintText: string;
  readonly maxLength?: number;
  readonly focusNode: RefObject<HTMLElement | null>;
  /** The text has got the focus. */
  readonly onFocus: () => void;
  readonly sendLabel: string;
  /** Off while there is nothing to send. */
  readonly canSend: boolean;
  /** The colour's class of that button. */
  readonly sendColor: string;
  readonly onSend: () => void;
  readonly photoLabel: string;
  readonly showsPhotos: boolean;
  readonly onTapPhoto: () => void;
}

/** Where one writes a few words to others, or adds a photo. */
export function WritingRow({
  focusNode,
  onFocus,
  sendLabel,
  canSend,
  sendColor,
  onSend,
  photoLabel,
  showsPhotos,
  onTapPhoto,
  ...field
}: Props): ReactNode {
  return (
    <div className="flex items-center gap-4">
      <button
        type="button"
        aria-label={photoLabel}
        aria-expanded={showsPhotos}
        onClick={onTapPhoto}
        className="thumb text-grey"
      >
        <IconCamera className="size-6" />
      </button>
      <div
        className="min-w-0 grow rounded-[20px] border border-divider py-2"
        onFocus={({ target }) => target === focusNode.current && onFocus()}
      >
        <MTextFormField
          {...field}
          focusNode={focusNode}
          textCapitalization="sentences"
          maxLines={2}
          minLines={1}
          useDefaultHeight={false}
          decoration=""
          contentPadding="pl-4"
          suffixIcon={
            <button
              type="button"
              aria-label={sendLabel}
              aria-disabled={!canSend}
              // The text keeps the focus, else the bar would move away from under the finger.
              onMouseDown={(event) => event.preventDefault()}
              onClick={onSend}
              className={`thumb ${sendColor}`}
            >
              <IconSend className="size-5" />
            </button>
          }
        />
      </div>
    </div>
  );
}
