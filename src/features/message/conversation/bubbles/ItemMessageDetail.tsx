import type { ReactNode } from "react";
import type { UserSimple } from "../../../../core/records/users.ts";
import { t } from "../../../../core/texts.ts";
import { ImageAvatarMessage } from "../../../../widgets/pictures/ImageAvatarMessage.tsx";
import { useUserLogged } from "../../../profile/UserProfileViewModel.ts";
import type { MessageDetail } from "../../records.ts";
import { LinkPreview } from "./LinkPreview.tsx";
import { MessageImages } from "./MessageImages.tsx";
import { MessageText } from "./MessageText.tsx";
import { ThanksCard } from "./ThanksCard.tsx";

interface Props {
  readonly message: MessageDetail;
  readonly partner: UserSimple | undefined;
  /** Beside the lowest of several messages in a row. */
  readonly showAvatar: boolean;
  /** An own one that is still on its way. */
  readonly isSending?: boolean;
}

/** A message: a thank-you card, pictures or words. Own ones stand at the right. */
export function ItemMessageDetail({ message, partner, showAvatar, isSending = false }: Props): ReactNode {
  const me = useUserLogged();
  const { user, content, medias, systemMessage, userLoginMessage } = message;
  const isMine = user && me ? user.id === me.id : userLoginMessage;
  if (systemMessage) return <ThanksCard message={message} thanked={isMine ? partner : me} />;

  const bubble =
    medias && medias.length > 0 ? (
      <MessageImages medias={medias} isMine={isMine} />
    ) : (
      <div
        className={`max-w-[80%] min-w-0 shrink-0 rounded-2xl px-3 py-2 text-14 ${isMine ? "bg-error text-white" : "bg-fill text-ink"}`}
      >
        <MessageText id={message.id} text={content ?? ""} isMine={isMine} />
        {!isSending && <LinkPreview text={content ?? ""} isMine={isMine} />}
      </div>
    );
  // Its side and colour tell the others.
  const sender = <span className="sr-only">{isMine ? t("message.you") : user?.fullname}:</span>;
  if (isMine) {
    return (
      <div className="flex justify-end">
        {sender}
        {isSending && (
          // Only a slow network lets it be seen. Who listens is told once the message has arrived.
          <span className="mr-2 animate-fade-in self-end text-right text-12/4 text-grey [animation-delay:500ms] [animation-fill-mode:backwards]">
            {t("message.sending")}
          </span>
        )}
        {bubble}
      </div>
    );
  }
  return (
    <div className="flex items-end gap-2">
      {sender}
      <span className="w-8 shrink-0 leading-none">
        {showAvatar && <ImageAvatarMessage photo={user?.profilePhoto} size={32} padding={2} borderWidth={2} />}
      </span>
      {bubble}
    </div>
  );
}
