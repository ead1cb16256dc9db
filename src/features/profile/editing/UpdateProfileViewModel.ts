import { accountType } from "../../../core/enumerations.ts";
import type { UserFullProfile } from "../../../core/records/users.ts";
import { isLost } from "../../../core/server/failures.ts";
import { t } from "../../../core/texts.ts";
import { isDone } from "../../../widgets/dialogs/attempt.ts";
import { showFailure } from "../../../widgets/dialogs/errorDialogs.tsx";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { AuthClient } from "../../account/AuthClient.ts";
import { linkChecks, ownLinks, sentLinks, shownLinks, type LinkName, type Links } from "../profileLinks.ts";
import { renewOwnProfile } from "../showOwnChange.ts";
import { UserClient } from "../UserClient.ts";
import { FormWithLinks } from "./FormWithLinks.ts";

export interface Introduction extends Links {
  readonly biography?: string | null | undefined;
}

/** How somebody introduces themselves on their page, and where else they are found. */
export class UpdateProfileViewModel extends FormWithLinks<Introduction> {
  private readonly profile: UserFullProfile;
  /** The last try has saved the links, whatever has become of the introduction. */
  private hasSavedLinks = false;

  constructor(profile: UserFullProfile, begun: Partial<Introduction> = {}) {
    super({ initial: { biography: profile.biography, ...shownLinks(profile) }, checks: linkChecks });
    this.profile = profile;
    this.change(begun);
  }

  /** True when all of it is saved. */
  async save(): Promise<boolean> {
    const tellFailure = (failure: unknown) =>
      showFailure(failure, this.hasSavedLinks && !isLost(failure) ? t("update-profile.only-links-saved") : undefined);
    const isSaved = await this.submit(() =>
      isDone(
        () => this.inOrder(() => this.send()),
        { "invalid-link": () => showErrorMessage(t("update-profile.invalid-link")) },
        tellFailure,
      ),
    );
    return isSaved === true;
  }

  /** The server takes the links and the introduction one after the other. What it has taken isn't sent again. */
  private async send(): Promise<void> {
    this.hasSavedLinks = false;
    const editedLinks = Object.keys(this.edits).filter((field): field is LinkName => field !== "biography");
    const readBiography = async () => {
      const { biography } = await UserClient.getUserFullProfile(this.profile.id);
      return { biography: this.prefill({ biography }).biography ?? "" };
    };
    if (editedLinks.length > 0) {
      if ("biography" in this.edits) await readBiography(); // what is saved elsewhere until its turn comes stays
      await AuthClient.updateSocialV1(async () =>
        sentLinks(this.prefill(ownLinks(await UserClient.loadUserProfile())), accountType(this.profile)),
      );
      this.settle(editedLinks);
      this.hasSavedLinks = true;
    }
    try {
      if ("biography" in this.edits) await AuthClient.updateBio(readBiography);
    } catch (failure) {
      if (this.hasSavedLinks) void renewOwnProfile();
      throw failure;
    }
    await renewOwnProfile();
  }
}
