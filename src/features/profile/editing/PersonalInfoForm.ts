/*
 * Holds the signed-in user's personal details while they are edited, and saves them. A profile is
 * turned into field values, judged by the checks for its account type, and turned back into what
 * the server takes. Edits lie over the loaded profile, so a newer one can be slid beneath them.
 * Each save does this just before sending: fields that nobody edited carry the server's latest
 * values, not those the form was opened with.
 */
import { accountType, type AccountType } from "../../../core/enumerations.ts";
import { formatDate, formatServerDate, isServerDate } from "../../../core/formats/dates.ts";
import { isNullOrEmpty, isValidVietnameseName } from "../../../core/formats/validation.ts";
import type { UserProfile } from "../../../core/records/users.ts";
import type { Check } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { withinTime } from "../../../core/timing/withinTime.ts";
import { isDone } from "../../../widgets/dialogs/attempt.ts";
import { PATIENCE, whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { linkChecks, ownLinks, sentLinks, type Links } from "../profileLinks.ts";
import { showOwnChange } from "../showOwnChange.ts";
import { UserClient, type UserInformation } from "../UserClient.ts";
import { FormWithLinks } from "./FormWithLinks.ts";

type Gender = "male" | "female" | "none";

type Texts = Pick<UserProfile, "representative" | "fieldOfActivity" | "address">;

export interface PersonalInfo extends Texts, Links {
  readonly fullname: string;
  readonly gender: Gender;
  readonly dateOfBirth: Date;
}
export type TextField = "fullname" | keyof Texts;

export const LONGEST_NAME = 50;
const SHORTEST_NAME = 5;

/**
 * The length counts first: "Lan1" has four characters and is refused whatever they are.
 */
const isNoName = (text: string) => text.length < SHORTEST_NAME || !isValidVietnameseName(text);

/** Organisations are asked for more, and more strictly. */
const checksFor =
  (type: AccountType) =>
  ({ fullname = "", dateOfBirth, ...typed }: Partial<PersonalInfo>): Check<PersonalInfo>[] => {
    // Null and undefined are judged like an empty text.
    const representative = typed.representative ?? "";
    const isOrg = type === "ORG";
    // The order matters where a field has two rules. An empty name breaks both, and the message
    // about emptiness has to come first to be the one shown.
    return [
      ["fullname", isNullOrEmpty(fullname), t("update-profile.empty-accountname")],
      ["fullname", isNoName(fullname), t("update-profile.invalid-accountname")],
      ["dateOfBirth", !dateOfBirth, t(isOrg ? "update-profile.dob-org-empty" : "update-profile.dob-empty")],
      ["representative", isOrg && isNullOrEmpty(representative), t("update-profile.legal-representative-empty")],
      ["representative", isOrg && isNoName(representative), t("update-profile.legal-representative-invalid")],
      ...(isOrg ? linkChecks(typed) : []),
    ];
  };

const genderOf = ({ gender }: UserProfile): Gender => {
  // A missing gender gets a value of its own, so that saving can send null again instead of making
  // one up.
  if (!gender) return "none";
  return gender === "FEMALE" ? "female" : "male";
};
const GENDERS: Record<Gender, string | null> = { none: null, female: "FEMALE", male: "MALE" };

/**
 * A date that is missing or not in the server's format is left out altogether, because spreading a
 * falsy value adds no key. The dateOfBirth check then asks for it.
 */
function valuesOf(profile: UserProfile): Partial<PersonalInfo> {
  const { fullname, dateOfBirth, representative, fieldOfActivity, address } = profile;
  return {
    fullname,
    gender: genderOf(profile),
    ...(dateOfBirth && isServerDate(dateOfBirth) && { dateOfBirth: formatServerDate(dateOfBirth) }),
    representative,
    fieldOfActivity,
    address,
    ...ownLinks(profile),
  };
}

/** Who the signed-in user is, and how they can be reached. */
export class PersonalInfoForm extends FormWithLinks<PersonalInfo> {
  private profile: UserProfile;
  private wasEdited = false;

  /**
   * The checks are chosen once, by the account type of this first profile; renew doesn't choose
   * them again. What was begun goes through change after the field initialisers have run, so it
   * counts as edited from the start.
   */
  constructor(profile: UserProfile, begun?: Partial<PersonalInfo>) {
    super({ initial: valuesOf(profile), checks: checksFor(accountType(profile)) });
    this.profile = profile;
    if (begun) this.change(begun);
  }

  /** Also what was taken back by hand is asked about. */
  override get isChanged(): boolean {
    return this.wasEdited;
  }

  /**
   * Raises the flag that isChanged reads. Values that merely arrive from the server go through
   * prefill instead.
   */
  override change(changes: Partial<PersonalInfo>): void {
    this.wasEdited = true;
    super.change(changes);
  }

  /** Takes what the server has now, as after a new photo. What the user has edited stays. */
  renew(profile: UserProfile): PersonalInfo {
    // Kept along with the values, since informationOf reads the account type and an organisation's
    // gender from here.
    this.profile = profile;
    return this.prefill(valuesOf(profile));
  }

  /** True when the server has it. */
  async save(): Promise<boolean> {
    const { fullname } = this.state.values;
    // A name made only of spaces is truthy and yet empty. It is cleared in the field before it is
    // judged.
    if (fullname && isNullOrEmpty(fullname)) this.change({ fullname: "" });
    // A failed check may only be for want of newer data, so the look-up comes before submit.
    if (!this.check()) await this.lookForMissing();
    const saved = await this.submit(() =>
      isDone(
        () =>
          this.inOrder(async () => {
            // The load waits until the client asks for the data, and it lies inside inOrder, so
            // what an earlier save has changed is already among the loaded values.
            await UserClient.saveUserProfile(async () =>
              this.informationOf(this.renew(await UserClient.loadUserProfile())),
            );
            // Not reached when the save throws: the form then still counts as changed.
            this.wasEdited = false;
            await showOwnChange();
          }),
        { "invalid-link": () => showErrorMessage(t("update-profile.invalid-link")) },
      ),
    );
    return saved === true;
  }

  /** What nobody has filled in here may have been filled in on another phone since. */
  private async lookForMissing(): Promise<void> {
    // Edits win over loaded values, so loading helps only where an unedited field is wrong. If a
    // typed "Lan1" is the only error, nothing is loaded; if dateOfBirth was never filled in, it
    // is.
    if (Object.keys(this.state.errors).every((field) => field in this.edits)) return;
    const look = () => withinTime(UserClient.loadUserProfile(), PATIENCE);
    // A failed look is swallowed. The errors already found stand, and the user is told of those.
    await whileLoading(look).then(
      (profile) => this.renew(profile),
      () => undefined,
    );
  }

  /** What the form doesn't ask of this kind of account goes back as it came. */
  private informationOf(values: PersonalInfo): UserInformation {
    // By now this.profile is the newest one, as renew has run to produce the argument. An
    // organisation's gender is passed on from there and not read from the values.
    const isOrg = accountType(this.profile) === "ORG";
    return {
      fullname: values.fullname.trim(),
      gender: isOrg ? (this.profile.gender ?? null) : GENDERS[values.gender],
      dateOfBirth: formatDate(values.dateOfBirth, "yyyy-MM-dd"),
      ...sentLinks(values, accountType(this.profile)),
      representative: values.representative ?? null,
      fieldOfActivity: values.fieldOfActivity ?? null,
      address: values.address ?? null,
    };
  }
}
