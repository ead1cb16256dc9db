import type { ReactNode } from "react";
import { withoutTurns } from "../../../core/formats/isolated.ts";
import type { UserSimple } from "../../../core/records/users.ts";
import { t } from "../../../core/texts.ts";
import { ImageAvatarMessage } from "../../../widgets/pictures/ImageAvatarMessage.tsx";
import { TimeAgo } from "../../../widgets/texts/TimeAgo.tsx";
import type { MessageDetail } from "../records.ts";
import { TextHighlight } from "./TextHighlight.tsx";

interface Props {
  /** Whose name and photo show. */
  readonly user: UserSimple | null | undefined;
  readonly message?: MessageDetail;
  /** Tells how many pictures a message has, in the place of its text. */
  readonly countsPictures?: boolean;
  readonly numberOfMessage?: number;
  /** Its words stand out in the message. */
  readonly highLightMessage?: string;
  /** Stands out in the name, as a whole. */
  readonly highLightUser?: string;
}

const MOST = 5;

function pictureText({ medias }: MessageDetail, isMine: boolean): string | undefined {
  const count = medias?.length ?? 0;
  if (count === 0) return undefined;
  return t(isMine ? "message.you-have-sent-image" : "message.have-sent-image", count);
}

/** A conversation, or a message that was found: who, what and when. */
export function ItemMessage({
  user,
  message,
  countsPictures = false,
  numberOfMessage = 0,
  highLightMessage = "",
  highLightUser = "",
}: Props): ReactNode {
  const isMine = message !== undefined && message.userLoginMessage && !message.systemMessage;
  const pictures = message && countsPictures ? pictureText(message, isMine) : undefined;
  const isUnread = numberOfMessage > 0;
  return (
    <span className="flex w-full items-center gap-3 text-left">
      <ImageAvatarMessage photo={user?.profilePhoto} size={40} padding={2} borderWidth={2} />
      <span className="min-w-0 grow">
        <bdi className="block truncate text-13 font-semibold text-black">
          <TextHighlight text={withoutTurns(user?.fullname ?? "")} words={[highLightUser.trim()]} />
        </bdi>
        {(pictures || message?.content) && (
          <span
            className={`line-clamp-2 text-12 wrap-anywhere ${isUnread ? "font-semibold text-ink" : "font-normal text-grey"}`}
          >
            {pictures ?? (
              <>
                {isMine && `${t("message.you")}: `}
                <TextHighlight text={message?.content ?? ""} words={highLightMessage.split(" ")} />
              </>
            )}
          </span>
        )}
      </span>
      {message && (
        <span className="flex min-w-14 shrink-0 flex-col items-end gap-2 text-12 text-grey">
          <time>
            <TimeAgo time={message.createdTime} locale="vi_short_for_message" />
          </time>
          <span className="h-5.25">
            {isUnread && (
              <span
                role="img"
                aria-label={t("message.number-unread", numberOfMessage)}
                className="flex size-5.25 items-center justify-center rounded-full bg-primary text-12 font-semibold text-white"
              >
                {numberOfMessage >= MOST ? `${MOST}+` : numberOfMessage}
              </span>
            )}
          </span>
        </span>
      )}
    </span>
  );
}
