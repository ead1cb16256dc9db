import { useContext, useEffect, useRef, type ReactNode } from "react";
import { formatDateTimeToServerDate, formatServerDate } from "../../../core/formats/dates.ts";
import { toUserSimple } from "../../../core/records/users.ts";
import { ScrollerContext } from "../../../widgets/lists/RefreshArea.tsx";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import type { MessageDetail } from "../records.ts";
import { ItemMessageDetail } from "./bubbles/ItemMessageDetail.tsx";
import { marksOf, type Mark } from "./marks.ts";
import { Separator } from "./MessageRow.tsx";
import type { SentText } from "./Outbox.ts";

function SendingText({ message, mark }: { message: MessageDetail; mark: Mark }): ReactNode {
  const scroller = useContext(ScrollerContext)!;
  const row = useRef<HTMLDivElement>(null);
  // Who writes while reading above would else see nothing of it. Where it stands then, it also arrives.
  useEffect(() => {
    const [element, { top }] = [scroller.current!, row.current!.getBoundingClientRect()];
    element.scrollBy({ top: top - element.getBoundingClientRect().top, behavior: "instant" });
  }, [scroller]);
  return (
    <div ref={row} className="px-4">
      <Separator mark={mark} date={formatServerDate(message.createdTime)} />
      <ItemMessageDetail message={message} partner={undefined} showAvatar={false} isSending />
    </div>
  );
}

interface Props {
  readonly texts: readonly SentText[];
  /** What stands above them. */
  readonly messages: readonly MessageDetail[];
}

/** Texts on their way, as they will stand there once they have arrived. */
export function SendingTexts({ texts, messages }: Props): ReactNode {
  const me = useUserLogged();
  const sending = texts.map(({ id, content, last }): MessageDetail => {
    const createdTime = formatDateTimeToServerDate(new Date(last));
    const user = me && toUserSimple(me);
    return { id: String(id), user, content, createdTime, nbMedia: 0, systemMessage: false, userLoginMessage: true };
  });
  const marks = marksOf([...messages, ...sending]).slice(messages.length);
  return sending.map((message, index) => <SendingText key={message.id} message={message} mark={marks[index]} />);
}
