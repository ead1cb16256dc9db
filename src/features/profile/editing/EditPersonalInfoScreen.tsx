import { useEffect, useState, type ReactNode } from "react";
import { accountType } from "../../../core/enumerations.ts";
import { formatDate, formatServerDate } from "../../../core/formats/dates.ts";
import { useRoute } from "../../../core/navigation/navigator.ts";
import type { UserProfile } from "../../../core/records/users.ts";
import { useField } from "../../../core/state/Form.ts";
import { Loaded } from "../../../core/state/Loaded.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { useAskToSave } from "../../../widgets/dialogs/askToSave.tsx";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { MDatePickerField } from "../../../widgets/fields/MDatePickerField.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { ToEdit } from "../../../widgets/pages/ToEdit.tsx";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import { profileLinks, type ProfileLink } from "../profileLinks.ts";
import { openEditPersonalInfo } from "../routes.ts";
import { userProfileViewModelProvider, useUserLogged } from "../UserProfileViewModel.ts";
import { GenderField } from "./GenderField.tsx";
import { OwnAvatar } from "./OwnAvatar.tsx";
import {
  LONGEST_NAME,
  PersonalInfoForm,
  type PersonalInfo as PersonalInfoValues,
  type TextField,
} from "./PersonalInfoForm.ts";

/** What is known already would overwrite what is newer. */
const newestProfile = (): Loaded<UserProfile> =>
  new Loaded(async () => {
    const holder = userProfileViewModelProvider.read();
    const profile = await holder.loadProfile();
    if (profile) return profile;
    throw holder.state.failure ?? new Error("The profile didn't load");
  });

interface RowProps {
  readonly form: PersonalInfoForm;
  readonly field: TextField;
  readonly label: string;
  readonly hint?: string;
  readonly isName?: boolean;
}

function TextRow({ form, field, label, hint = label, isName = false }: RowProps): ReactNode {
  return (
    <MTextFormField
      {...useField(form, field)}
      labelText={t(label)}
      hintText={t(hint)}
      showRequired={isName}
      maxLength={isName ? LONGEST_NAME : Infinity}
      textCapitalization="words"
      textInputAction="done"
    />
  );
}

function LinkRow({ form, link }: { form: PersonalInfoForm; link: ProfileLink }): ReactNode {
  const { name, label, kind } = link;
  return (
    <div onBlur={() => form.completeLink(link)}>
      <MTextFormField
        {...useField(form, name)}
        labelText={t(label)}
        hintText={t(label)}
        keyboardType={kind.keyboardType}
        textInputAction="done"
      />
    </div>
  );
}

/** Most who have an account are grown up: their calendar opens there. */
function eighteenYearsBefore(date: Date): Date {
  const day = formatDate(date, "yyyy-MM-dd");
  return formatServerDate(`${Number(day.slice(0, 4)) - 18}${day.slice(4)}`);
}

function DateRow({ form, label }: { form: PersonalInfoForm; label: string }): ReactNode {
  const [today] = useState(() => new Date());
  return (
    <MDatePickerField
      {...useField(form, "dateOfBirth")}
      labelText={t(label)}
      hintText={t("base.date-picker-placeholder")}
      showRequired
      showClose={false}
      initDate={eighteenYearsBefore(today)}
      lastDate={today}
    />
  );
}

interface Props {
  /** What was filled in before its owner had to sign in again. */
  readonly begun?: Partial<PersonalInfoValues>;
}

function PersonalInfo({ loaded, begun }: Props & { readonly loaded: UserProfile }): ReactNode {
  const profile = useUserLogged() ?? loaded;
  const form = useOwnViewModel(() => new PersonalInfoForm(loaded, begun));
  useGoesOnAfterLogin(() => (form.isChanged ? () => openEditPersonalInfo({ begun: form.edits }) : undefined));
  const route = useRoute();
  const isOrg = accountType(profile) === "ORG";
  useEffect(() => void form.renew(profile), [form, profile]);

  const save = async () => {
    if (!(await form.save())) return;
    showSuccessMessage(t("update-profile.update-success"));
    route.close();
  };
  useAskToSave({
    isChanged: () => form.isChanged,
    save,
    title: t("base.save-changes"),
    cancelText: t("base.cancel-change"),
  });

  return (
    <>
      <MAppBar title={t(isOrg ? "update-profile.title-org" : "update-profile.title")} />
      <div className="flex grow flex-col gap-4 overflow-y-auto px-4 pt-4 pb-safe">
        <OwnAvatar profile={profile} />
        <TextRow
          form={form}
          field="fullname"
          label={isOrg ? "update-profile.org-name" : "update-profile.account-name"}
          hint={isOrg ? "update-profile.account-org-name-hint" : "update-profile.acc-name-hint"}
          isName
        />
        {!isOrg && <GenderField form={form} />}
        <DateRow form={form} label={isOrg ? "update-profile.dob-org" : "update-profile.dob"} />
        {isOrg && (
          <>
            <TextRow form={form} field="representative" label="update-profile.legal-representative" isName />
            <TextRow form={form} field="fieldOfActivity" label="update-profile.field-of-activity" />
            <TextRow form={form} field="address" label="update-profile.address" />
          </>
        )}
        {profileLinks(accountType(profile)).map((link) => (
          <LinkRow key={link.name} form={form} link={link} />
        ))}
        <div className="pt-6 pb-4">
          <PrimaryButton text={t("base.update")} padding="px-4 py-3.5" onPressed={() => void save()} />
        </div>
      </div>
    </>
  );
}

/** Where the signed-in user says who they are. */
export default function EditPersonalInfoScreen({ begun }: Props): ReactNode {
  const type = accountType(useUserLogged());
  return (
    <ToEdit load={newestProfile} title={t(type === "ORG" ? "update-profile.title-org" : "update-profile.title")}>
      {(profile) => <PersonalInfo loaded={profile} begun={begun} />}
    </ToEdit>
  );
}
