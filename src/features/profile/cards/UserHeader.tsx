import type { ReactNode } from "react";
import type { UserProfile } from "../../../core/records/users.ts";
import { UserAvatar } from "../../../widgets/pictures/UserAvatar.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";

/** Whose account it is, above what belongs to it. */
export function UserHeader({ profile }: { profile: UserProfile | undefined }): ReactNode {
  return (
    <header className="flex flex-col items-center text-center wrap-anywhere">
      <UserAvatar photo={profile?.profilePhoto} />
      <h2 className="text-display-small mt-2 text-18">
        <Name lines={2}>{profile?.fullname}</Name>
      </h2>
      <p className="text-headline-small mt-1">{profile?.username && `@${profile.username}`}</p>
    </header>
  );
}
