import { useRef, type ReactNode } from "react";
import IconClose from "~icons/tabler/x";
import { useMayLeave } from "../../../core/navigation/navigator.ts";
import { useViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { WritingRow } from "../../../widgets/bars/WritingRow.tsx";
import type { SuggestMessage } from "../records.ts";
import { ImageChooserForMessage } from "./ImageChooserForMessage.tsx";
import { outboxProvider } from "./Outbox.ts";

/** As many letters as a message may have. */
const LONGEST = 3000;

const MAX_IMAGES = 5;

interface Props {
  /** Whom the messages are for. */
  readonly userId: string;
  readonly suggestMessages: readonly SuggestMessage[];
  readonly onCloseSuggest: () => void;
  readonly onFocusChange: (hasFocus: boolean) => void;
  readonly showsImageChooser: boolean;
  readonly onShowImageChooser: (isShown: boolean) => void;
}

type Suggestions = Pick<Props, "suggestMessages" | "onCloseSuggest"> & { readonly onTap: (content: string) => void };

function SuggestedMessages({ suggestMessages, onCloseSuggest, onTap }: Suggestions): ReactNode {
  return (
    // They show only while the text has the focus, which a tap on them must leave there.
    // oxlint-disable-next-line jsx-a11y/no-static-element-interactions
    <div onMouseDown={(event) => event.preventDefault()} className="border-b border-divider">
      <button
        type="button"
        aria-label={t("base.close")}
        onClick={onCloseSuggest}
        className="thumb absolute -top-3 left-2 rounded-full border border-grey bg-white p-1 text-grey"
      >
        <IconClose className="size-3" />
      </button>
      <div className="no-scrollbar flex gap-2 overflow-x-auto px-4 pt-4 pb-2">
        {suggestMessages.map(({ id, content }) => (
          <button
            key={id}
            type="button"
            onClick={() => onTap(content)}
            className="min-h-10 w-max max-w-[calc(100cqw-100px)] shrink-0 rounded-2xl border border-primary px-3 py-1.5 text-left text-12 text-ink"
          >
            <span className="line-clamp-2">{`"${content}"`}</span>
          </button>
        ))}
      </div>
    </div>
  );
}

/** Where the signed-in user writes to the other one, or sends pictures. */
export function MessageBar({
  userId,
  suggestMessages,
  onCloseSuggest,
  onFocusChange,
  showsImageChooser,
  onShowImageChooser,
}: Props): ReactNode {
  const outbox = useViewModel(outboxProvider);
  const text = useViewState(outbox, ({ typed }) => typed[userId] ?? "");
  const field = useRef<HTMLElement>(null);
  const closeChooser = () => onShowImageChooser(false);
  useMayLeave(() => {
    if (showsImageChooser) closeChooser();
    return !showsImageChooser;
  });

  const openChooser = () => {
    field.current?.blur();
    onFocusChange(false);
    onShowImageChooser(true);
  };
  return (
    // A keyboard goes on from the text to what is suggested.
    // oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions
    <footer
      onBlur={({ currentTarget, relatedTarget }) => !currentTarget.contains(relatedTarget) && onFocusChange(false)}
      className="relative order-last shrink-0 bg-white pb-safe shadow-top"
    >
      {suggestMessages.length > 0 && (
        <SuggestedMessages
          suggestMessages={suggestMessages}
          onCloseSuggest={onCloseSuggest}
          onTap={(content) => outbox.sendReady(userId, content)}
        />
      )}
      <div className="px-4 py-2">
        <WritingRow
          value={text}
          onChanged={(typed) => outbox.type(userId, typed)}
          hintText={t("message.hint-text")}
          // What came back unsent may be longer together.
          maxLength={Math.max(LONGEST, text.length)}
          focusNode={field}
          onFocus={() => {
            closeChooser();
            onFocusChange(true);
          }}
          sendLabel={t("message.send")}
          canSend={text.trim() !== ""}
          sendColor={text === "" ? "text-[#8d8d8d]" : "text-primary"}
          onSend={() => outbox.sendTyped(userId)}
          photoLabel={t("message.send-photo")}
          showsPhotos={showsImageChooser}
          onTapPhoto={openChooser}
        />
      </div>
      {showsImageChooser && (
        <ImageChooserForMessage
          maxImages={MAX_IMAGES}
          onConfirm={(files) => {
            closeChooser();
            void outbox.sendPhotos(userId, files);
          }}
        />
      )}
    </footer>
  );
}
