import type { UserFullProfile } from "../../../core/records/users.ts";
import type { UserPageViewModel } from "./UserPageViewModel.ts";

/** What every block of somebody's page is given. */
export interface BlockProps {
  readonly model: UserPageViewModel;
  readonly profile: UserFullProfile;
  readonly isMyPage: boolean;
}
