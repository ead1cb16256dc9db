import type { ReactNode } from "react";
import type { UserDonator } from "../../../core/records/users.ts";
import { t } from "../../../core/texts.ts";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { openFoundAccount } from "../../search/openFoundAccount.ts";

/** Who gave: an account, the name that somebody without one told, or neither. */
export type Giver = Pick<UserDonator, "user" | "userName">;

/** Also in a narrow list with the whole of a usual name, whose last word is the one that its owner goes by. */
export function DonorName({ user, userName }: Giver): ReactNode {
  return (
    <Name lines={2} verified={user?.verified} className={user ? "font-semibold" : ""}>
      {user?.fullname ?? userName ?? t("donation.incognito")}
    </Name>
  );
}

export const DonorAvatar = ({ user }: Giver): ReactNode => (
  <CircleUserAvatar photo={user?.profilePhoto} size={48} ringWidth={1.5} gap={0.5} plainRing incognito={!user} />
);

interface Props {
  readonly user: Giver["user"];
  readonly className: string;
  readonly children: ReactNode;
}

/** What shows a donor leads to their page, if they have one to open: only verified accounts do. */
export function DonorLink({ user, className, children }: Props): ReactNode {
  if (!user?.verified) return <div className={className}>{children}</div>;
  return (
    <button type="button" onClick={() => openFoundAccount(user)} className={`active:bg-fill ${className}`}>
      {children}
    </button>
  );
}
