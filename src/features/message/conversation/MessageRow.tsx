import { memo, useId, type ReactNode } from "react";
import { formatDate, formatServerDate } from "../../../core/formats/dates.ts";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { useLongPress } from "../../../widgets/gestures/useLongPress.ts";
import type { MessageDetail } from "../records.ts";
import { ItemMessageDetail } from "./bubbles/ItemMessageDetail.tsx";
import type { DetailMessageViewModel } from "./DetailMessageViewModel.ts";
import type { Mark } from "./marks.ts";
import { longPressMessage } from "./messageActions.tsx";

interface Props {
  readonly model: DetailMessageViewModel;
  readonly message: MessageDetail;
  readonly mark: Mark;
  readonly showAvatar: boolean;
}

export function Separator({ mark, date }: { mark: Mark; date: Date }): ReactNode {
  if (mark === "date") {
    return (
      <p className="flex items-center gap-3 py-4 text-12 text-grey before:h-px before:grow before:bg-divider after:h-px after:grow after:bg-divider">
        {formatDate(date, "HH:mm, dd/MM/yyyy")}
      </p>
    );
  }
  if (mark === "time") return <p className="py-3 text-center text-12 text-grey">{formatDate(date, "HH:mm")}</p>;
  return <div className={mark === "sender" ? "h-4" : "h-1"} />;
}

/** A message with what stands above it. */
export const MessageRow = memo(function MessageRow({ model, message, mark, showAvatar }: Props): ReactNode {
  const isTimeShown = useViewState(model, ({ shownId }) => shownId === message.id);
  const partner = useViewState(model, (state) => state.partner);
  const openMenu = () => longPressMessage(model, message, partner);
  const press = useLongPress(openMenu);
  const date = formatServerDate(message.createdTime);
  const id = useId();
  return (
    <article className="px-4">
      <Separator mark={mark} date={date} />
      <div
        aria-hidden={!isTimeShown}
        className={`grid text-center text-12 text-grey transition-[grid-template-rows] duration-300 ${isTimeShown ? "grid-rows-[1fr]" : "grid-rows-[0fr]"}`}
      >
        <span className="overflow-hidden">{isTimeShown && <time>{formatDate(date, "HH:mm")}</time>}</span>
      </div>
      <div className="relative">
        {/* Screen readers find the time of each message above or beside it. */}
        {/* oxlint-disable-next-line jsx-a11y/click-events-have-key-events, jsx-a11y/no-static-element-interactions */}
        <div
          id={id}
          {...press}
          onClick={() => model.clickItem(message)}
          className="select-none [-webkit-touch-callout:none]"
        >
          <ItemMessageDetail message={message} partner={partner} showAvatar={showAvatar} />
        </div>
        {/* For those who can't rest a finger on it. */}
        <button
          type="button"
          aria-label={t("post.more")}
          aria-describedby={id}
          onClick={openMenu}
          className="pointer-events-none absolute inset-0 rounded-2xl"
        />
      </div>
    </article>
  );
});
