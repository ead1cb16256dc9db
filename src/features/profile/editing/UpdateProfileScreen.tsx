/*
 * Lets the user edit the text and the links that introduce them on their page. The screen loads
 * the full profile and hands it to the editor, whose fields all read and write one model. There
 * are several ways out: "done" saves and closes, leaving with changes asks first and can run the
 * same save, and a new sign-in opens the screen again with the edits made so far.
 */
import type { ReactNode } from "react";
import { accountType, textEditInfo } from "../../../core/enumerations.ts";
import { useRoute } from "../../../core/navigation/navigator.ts";
import type { UserFullProfile } from "../../../core/records/users.ts";
import { useField } from "../../../core/state/Form.ts";
import { Loaded } from "../../../core/state/Loaded.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { useAskToSave } from "../../../widgets/dialogs/askToSave.tsx";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { ClearButton } from "../../../widgets/fields/ClearButton.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { ToEdit } from "../../../widgets/pages/ToEdit.tsx";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import { loadFullProfile } from "../fullProfile.ts";
import { profileLinks, type ProfileLink } from "../profileLinks.ts";
import { openUpdateProfile } from "../routes.ts";
import { UpdateProfileViewModel, type Introduction } from "./UpdateProfileViewModel.ts";

/**
 * A component per link gives each its own useField call. The list of links can then differ between
 * account types without breaking React's rule that a component calls the same hooks in every
 * render.
 */
function LinkRow({ model, item }: { model: UpdateProfileViewModel; item: ProfileLink }): ReactNode {
  const { name, label, Icon, kind } = item;
  const bound = useField(model, name);
  // React lets blur bubble, so the wrapper hears when the field inside is left. The clear button
  // is there for any string, even an empty one; it stores null, and then disappears.
  return (
    <div onBlur={() => model.completeLink(item)}>
      <MTextFormField
        {...bound}
        hintText={t(label)}
        prefixIcon={<Icon className="size-5 text-primary" />}
        suffixIcon={typeof bound.value === "string" && <ClearButton onTap={() => bound.onChanged(null)} />}
        keyboardType={kind.keyboardType}
      />
    </div>
  );
}

interface Props {
  readonly profile: UserFullProfile;
  /** What was filled in before they had to sign in again. */
  readonly begun?: Partial<Introduction>;
}

function IntroductionEditor({ profile, begun }: Props): ReactNode {
  const model = useOwnViewModel(() => new UpdateProfileViewModel(profile, begun));
  // Only the edits travel along, not all values: the reopened screen loads the profile again and
  // lays them over it. Without changes there is nothing to take up again.
  useGoesOnAfterLogin(() => (model.isChanged ? () => openUpdateProfile({ profile, begun: model.edits }) : undefined));
  const route = useRoute();
  const type = accountType(profile);

  // The message and the closing wait until everything is saved. After a false the screen stays
  // open, with what was typed still in the model.
  const save = async () => {
    if (!(await model.save())) return;
    showSuccessMessage(t("update-profile.update-success"));
    route.close();
  };

  // Passing isChanged as a function lets it be read when the user leaves, not when this render
  // ran.
  useAskToSave({
    isChanged: () => model.isChanged,
    save,
    cancelText: t("base.cancel-change"),
  });

  return (
    <>
      <MAppBar
        title={t(textEditInfo[type])}
        actions={
          <button type="button" onClick={save} className="text-title-small min-h-10 px-4 text-14">
            {t("base.done")}
          </button>
        }
      />
      <div className="flex grow flex-col gap-4 overflow-y-auto px-4 pt-2 pb-8">
        <h2 className="text-display-large">{t("update-profile.introduce-yourself")}</h2>
        <MTextFormField
          {...useField(model, "biography")}
          hintText={t("update-profile.text-hint-introduce-yourself")}
          maxLength={255}
          maxLines={5}
          textCapitalization="sentences"
        />
        <p className="text-headline-small">{t("update-profile.text-description")}</p>
        <h2 className="text-display-large mt-2">{t("update-profile.link")}</h2>
        {profileLinks(type).map((item) => (
          <LinkRow key={item.name} model={model} item={item} />
        ))}
      </div>
    </>
  );
}

/** Where the signed-in user writes what their page says about them. */
export default function UpdateProfileScreen({ profile, begun }: Props): ReactNode {
  // The profile passed in gives only the title and the id. The values to edit come from the loaded
  // one.
  return (
    <ToEdit title={t(textEditInfo[accountType(profile)])} load={() => new Loaded(() => loadFullProfile(profile.id))}>
      {(newest) => <IntroductionEditor profile={newest} begun={begun} />}
    </ToEdit>
  );
}
