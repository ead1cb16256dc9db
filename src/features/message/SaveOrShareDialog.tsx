import { useRef, type ReactNode } from "react";
import { useRoute } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { asDialog } from "../../widgets/dialogs/DialogFrame.tsx";

/** Does something with the element that is to become a picture. */
export type CaptureAction = (element: HTMLElement) => Promise<void>;

interface Props {
  readonly item: ReactNode;
  readonly onSave: CaptureAction;
  readonly onShare: CaptureAction;
}

/** A card, and what can be done with it as a picture. It closes when that is done; a tap elsewhere just closes it. */
export function SaveOrShareDialog({ item, onSave, onShare }: Props): ReactNode {
  const route = useRoute();
  const card = useRef<HTMLDivElement>(null);
  const doThenClose = (action: CaptureAction) => async () => {
    await action(card.current!);
    route.close();
  };
  const row = "text-14 w-full bg-[#ededed] p-[11px] text-left text-ink active:brightness-95";
  return (
    // A tap on the card leaves as one beside it does; the keyboard has Escape.
    // oxlint-disable-next-line jsx-a11y/click-events-have-key-events, jsx-a11y/no-static-element-interactions
    <div
      {...asDialog(t("base.share-photo"))}
      data-ground="light"
      onClick={({ target }) => {
        if (!(target as Element).closest("button")) route.close();
      }}
      className="flex max-h-full w-full flex-col overflow-y-auto px-4 py-8 outline-none"
    >
      <div ref={card}>{item}</div>
      <div className="mt-3 ml-8 w-35 shrink-0 divide-y-[0.5px] divide-white overflow-hidden rounded-xl">
        <button type="button" className={row} onClick={doThenClose(onSave)}>
          {t("base.save-photo")}
        </button>
        <button type="button" className={row} onClick={doThenClose(onShare)}>
          {t("base.share-photo")}
        </button>
      </div>
    </div>
  );
}
