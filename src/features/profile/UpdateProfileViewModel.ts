import { accountType } from "../../core/enumerations.ts";
import { isNullOrEmpty, isValidEmail, isValidPhone } from "../../core/formats/validation.ts";
import { withScheme } from "../../core/formats/webAddress.ts";
import { logError } from "../../core/log.ts";
import type { UserFullProfile } from "../../core/records/users.ts";
import { Form } from "../../core/state/Form.ts";
import { t } from "../../core/texts.ts";
import { isDone } from "../../widgets/dialogs/attempt.ts";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import { AuthClient } from "../account/AuthClient.ts";
import { loadFullProfile } from "./fullProfile.ts";
import { userProfileViewModelProvider } from "./UserProfileViewModel.ts";

export type Introduction = Pick<
  UserFullProfile,
  "biography" | "phone" | "contactEmail" | "website" | "facebookUrl" | "tiktokUrl" | "youtubeUrl"
>;
export type LinkField = Exclude<keyof Introduction, "biography">;

const isWrong = (text: string | null | undefined, isValid: (text: string) => boolean) =>
  !isNullOrEmpty(text) && !isValid(text!);

/** How somebody introduces themselves on their page, and where else they are found. */
export class UpdateProfileViewModel extends Form<Introduction> {
  private readonly profile: UserFullProfile;

  constructor(profile: UserFullProfile, begun: Partial<Introduction> = {}) {
    const { biography, phone, contactEmail, facebookUrl, tiktokUrl, youtubeUrl } = profile;
    // Only organisations have a website here.
    const website = accountType(profile) === "ORG" ? profile.website : null;
    super({
      initial: { biography, phone, contactEmail, website, facebookUrl, tiktokUrl, youtubeUrl },
      checks: (typed) => [
        ["phone", isWrong(typed.phone, isValidPhone), t("error.invalid-phone")],
        ["contactEmail", isWrong(typed.contactEmail, isValidEmail), t("error.invalid-email")],
      ],
    });
    this.profile = profile;
    this.change(begun);
  }

  /** Makes a whole address of a link without "https://". For one that nobody has touched this is no change. */
  completeLink(field: LinkField): void {
    const link = this.state.values[field];
    const complete = { [field]: withScheme(link) };
    if (link === this.profile[field]) this.prefill(complete);
    else this.change(complete);
  }

  /** True when all of it is saved. */
  async save(): Promise<boolean> {
    const saved = await this.submit((values) =>
      isDone(
        async () => {
          await this.send(values);
          await Promise.all([
            loadFullProfile(this.profile.id).catch((failure: unknown) => logError("The page stays as it was", failure)),
            userProfileViewModelProvider.read().loadProfile(),
          ]);
        },
        { "invalid-link": () => showErrorMessage(t("update-profile.invalid-link")) },
      ),
    );
    return saved === true;
  }

  private async send(values: Introduction): Promise<void> {
    await AuthClient.updateSocialV1({
      phone: values.phone ?? null,
      contactEmail: values.contactEmail ?? null,
      website: withScheme(values.website),
      facebook: withScheme(values.facebookUrl),
      tiktok: withScheme(values.tiktokUrl),
      youtube: withScheme(values.youtubeUrl),
    });
    await AuthClient.updateBio(values.biography ?? "");
  }
}
