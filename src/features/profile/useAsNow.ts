import type { Photo } from "../../core/records/media.ts";
import { useViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { userProfileViewModelProvider } from "./UserProfileViewModel.ts";

interface Named {
  readonly id?: string | null | undefined;
  readonly fullname?: string | null | undefined;
  readonly profilePhoto?: Photo | null | undefined;
}

/**
 * Somebody as something older names them. The signed-in user has the names and photo that they have by now, also where
 * nothing is loaded anew when they change them.
 */
export function useAsNow<User extends Named | null | undefined>(user: User): User {
  const me = useViewState(useViewModel(userProfileViewModelProvider), ({ userProfile }) =>
    userProfile?.id === user?.id ? userProfile : undefined,
  );
  if (!me || !user) return user;
  const { fullname, username, profilePhoto } = me;
  return { ...user, fullname, username, profilePhoto };
}
