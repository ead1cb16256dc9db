import type { ReactNode } from "react";
import logo from "../../../../assets/images/brands/quenara_round.svg";
import hearts from "../../../../assets/images/popups/ic_hearts_thanks_message.svg";
import type { Photo } from "../../../../core/records/media.ts";
import type { UserSimple } from "../../../../core/records/users.ts";
import { t } from "../../../../core/texts.ts";
import { ImageAvatarMessage } from "../../../../widgets/pictures/ImageAvatarMessage.tsx";
import { Name } from "../../../../widgets/texts/Name.tsx";
import type { MessageDetail } from "../../records.ts";
import { thanksParts } from "../thanksParts.ts";

interface Props {
  readonly message: MessageDetail;
  /** The one who isn't the sender. */
  readonly thanked: Pick<UserSimple, "profilePhoto"> | undefined;
}

function Avatars({ large, small }: Record<"large" | "small", Photo | null | undefined>): ReactNode {
  return (
    <div className="relative my-4 rounded-full border border-peach p-2">
      <div className="rounded-full border border-primary-light p-2">
        <ImageAvatarMessage photo={large} size={124} padding={3} borderWidth={3} />
      </div>
      <img src={hearts} alt="" width={48} height={44} className="absolute -top-1 -right-3" />
      <span className="absolute right-2 bottom-1">
        <ImageAvatarMessage photo={small} size={44} padding={2} borderWidth={2} />
      </span>
    </div>
  );
}

/** Thanks somebody for a donation. It can be kept as a picture. */
export function ThanksCard({ message: { content, user }, thanked }: Props): ReactNode {
  const parts = thanksParts(content ?? "");
  return (
    <div className="w-full rounded-2xl bg-linear-to-br from-primary-start via-primary-light to-error p-px">
      <div className="relative flex flex-col items-center overflow-hidden rounded-[15px] bg-white px-6 py-5 text-center text-14 text-balance text-ink">
        <img src={logo} alt="" className="absolute -top-8 -right-8 size-32 opacity-10" />
        <img src={logo} alt="" className="absolute -bottom-8 -left-8 size-32 opacity-10" />
        <Name lines={2} className="font-bold text-primary">
          {user?.fullname}
        </Name>
        <span className="font-brush text-[44px]/12 text-primary">{t("base.thanks")}</span>
        <Avatars large={thanked?.profilePhoto} small={user?.profilePhoto} />
        {parts ? (
          <>
            <Name lines={2} className="font-bold text-primary">
              {parts.donor}
            </Name>
            <p className="wrap-anywhere">
              {parts.before}
              <b className="font-semibold text-primary">{parts.amount}</b>
              {parts.after}
            </p>
          </>
        ) : (
          <p className="wrap-anywhere">{content}</p>
        )}
      </div>
    </div>
  );
}
