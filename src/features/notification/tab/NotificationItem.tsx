import type { ReactNode } from "react";
import { useRecord } from "../../../core/state/Records.ts";
import { TimeAgo } from "../../../widgets/texts/TimeAgo.tsx";
import { notifications } from "../notifications.ts";
import type { UserNotification } from "../records.ts";
import type { Piece } from "../sentences/pieces.ts";
import { sentenceOf } from "../sentences/sentenceOf.ts";
import { NoticeAvatar } from "./NoticeAvatar.tsx";
import { openSubject } from "./openSubject.ts";

function drawPiece(piece: Piece, index: number): ReactNode {
  if (typeof piece === "string") return piece;
  return (
    <b key={index} className={`font-semibold ${piece.isCode ? "text-primary" : "text-black"}`}>
      {piece.text}
    </b>
  );
}

/** Half of the colour, but opaque: rows overlap by a part of a pixel, which would show as a line. */
const UNREAD = "bg-[color-mix(in_srgb,var(--color-peach),white)]";

/** One notification. A tap leads to what it speaks of. */
export function NotificationItem({ notification }: { notification: UserNotification }): ReactNode {
  const newest = useRecord(notifications, notification) ?? notification;
  return (
    <button
      type="button"
      onClick={() => openSubject(newest)}
      className={`flex w-full items-center gap-3 px-4 py-3 text-left ${newest.read ? "bg-white" : UNREAD}`}
    >
      <NoticeAvatar notification={newest} />
      <span className="min-w-0 grow">
        <span className="text-body block text-14 wrap-anywhere">{sentenceOf(newest)?.map(drawPiece)}</span>
        <span className="text-body-small block">
          <TimeAgo time={newest.createdTime} />
        </span>
      </span>
    </button>
  );
}
