import { accountType } from "../../../core/enumerations.ts";
import type { UserFullProfile } from "../../../core/records/users.ts";
import { t } from "../../../core/texts.ts";
import { isDone } from "../../../widgets/dialogs/attempt.ts";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { AuthClient } from "../../account/AuthClient.ts";
import { linkChecks, ownLinks, sentLinks, shownLinks, type Links } from "../profileLinks.ts";
import { renewOwnProfile } from "../showOwnChange.ts";
import { UserClient } from "../UserClient.ts";
import { FormWithLinks } from "./FormWithLinks.ts";

export interface Introduction extends Links {
  readonly biography?: string | null | undefined;
}

/** How somebody introduces themselves on their page, and where else they are found. */
export class UpdateProfileViewModel extends FormWithLinks<Introduction> {
  private readonly profile: UserFullProfile;

  constructor(profile: UserFullProfile, begun: Partial<Introduction> = {}) {
    super({ initial: { biography: profile.biography, ...shownLinks(profile) }, checks: linkChecks });
    this.profile = profile;
    this.change(begun);
  }

  /** True when all of it is saved. */
  async save(): Promise<boolean> {
    const saved = await this.submit(({ biography }) =>
      isDone(
        async () => {
          await AuthClient.updateSocialV1(async () =>
            sentLinks(this.prefill(ownLinks(await UserClient.loadUserProfile())), accountType(this.profile)),
          );
          if ("biography" in this.edits) await AuthClient.updateBio(biography ?? "");
          await renewOwnProfile();
        },
        { "invalid-link": () => showErrorMessage(t("update-profile.invalid-link")) },
      ),
    );
    return saved === true;
  }
}
