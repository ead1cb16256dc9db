import { accountType } from "../../../core/enumerations.ts";
import { navigator, type Route } from "../../../core/navigation/navigator.ts";
import type { UserFullProfile } from "../../../core/records/users.ts";
import { t } from "../../../core/texts.ts";
import { answerFailureOf, attempt } from "../../../widgets/dialogs/attempt.ts";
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

  constructor(profile: UserFullProfile, begun: Partial<Introduction> = {}) {
    super({ initial: { biography: profile.biography, ...shownLinks(profile) }, checks: linkChecks });
    this.profile = profile;
    this.change(begun);
  }

  /** True when all of it is saved. */
  async save(): Promise<boolean> {
    const { topPage } = navigator;
    const isSaved = await this.submit(() =>
      attempt(() => this.inOrder(() => this.send(topPage)), {
        "invalid-link": () => showErrorMessage(t("update-profile.invalid-link")),
      }),
    );
    return isSaved === true;
  }

  /** The server takes the links and the introduction one after the other. What it has taken isn't sent again. */
  private async send(editor: Route | undefined): Promise<boolean> {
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
    }
    try {
      if ("biography" in this.edits) await AuthClient.updateBio(readBiography);
    } catch (failure) {
      if (editedLinks.length === 0) throw failure;
      await answerFailureOf(editor, failure, {}, t("update-profile.only-links-saved"));
      void renewOwnProfile();
      return false;
    }
    await renewOwnProfile();
    return true;
  }
}
