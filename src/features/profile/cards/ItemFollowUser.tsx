import type { ReactNode } from "react";
import { shortened } from "../../../core/formats/shortened.ts";
import type { UserSimple } from "../../../core/records/users.ts";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { openUserPage } from "../../userPage/routes.ts";
import { useBlocked } from "../follows.ts";
import { FollowButton } from "./FollowButton.tsx";

interface Props {
  readonly user: UserSimple;
  /** Says so when the user has followed or unfollowed them. */
  readonly showMessage?: boolean;
}

const PERSON = "flex min-w-0 grow items-center gap-3 text-left";

/** Somebody in a list, to follow or to unfollow. Only verified accounts have a page to open. */
export function ItemFollowUser({ user, showMessage = false }: Props): ReactNode {
  const isBlocked = useBlocked(user.id);
  if (isBlocked) return null;
  const person = (
    <>
      <CircleUserAvatar photo={user.profilePhoto} size={44} />
      <span className="min-w-0">
        <Name verified={user.verified} className="text-display-small">
          {shortened(user.fullname, 15, 13)}
        </Name>
        <span className="text-headline-small block min-h-[1lh] truncate">
          {user.username && `@${shortened(user.username, 15, 13)}`}
        </span>
      </span>
    </>
  );
  return (
    <div role="group" aria-label={user.fullname} className="flex items-center gap-3 py-2">
      {user.verified ? (
        <button type="button" className={PERSON} onClick={() => openUserPage({ userId: user.id })}>
          {person}
        </button>
      ) : (
        <div className={PERSON}>{person}</div>
      )}
      <div className="min-w-[min(7rem,30%)] shrink-0">
        <FollowButton user={user} showMessage={showMessage} padding="thumb min-h-8 px-2" fontSize={13} />
      </div>
    </div>
  );
}
