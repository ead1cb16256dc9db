import type { ReactNode } from "react";
import IconUser from "~icons/tabler/user";
import question from "../../../assets/images/popups/question_popup.svg";
import { accountType } from "../../../core/enumerations.ts";
import { isValidUsername } from "../../../core/formats/validation.ts";
import { useRoute } from "../../../core/navigation/navigator.ts";
import type { UserProfile } from "../../../core/records/users.ts";
import { Form, useField } from "../../../core/state/Form.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { useAskToLeave } from "../../../widgets/dialogs/askToLeave.tsx";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { DialogPicture } from "../../../widgets/dialogs/DialogPicture.tsx";
import { ask } from "../../../widgets/dialogs/dialogs.tsx";
import { unlessLeft } from "../../../widgets/dialogs/loading.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { withoutSpaces } from "../../../widgets/fields/useTypedText.ts";
import { AuthClient } from "../AuthClient.ts";
import { openChangeUsernameStepPassword } from "../routes.ts";
import { StepPage } from "../steps/StepPage.tsx";
import { findDone, isCalled } from "./loginChanges.ts";
import { tellRecentlyChanged } from "./tellRecentlyChanged.tsx";
import { tellRenamed } from "./tellRenamed.ts";

const SHORTEST = 5;

const nameForm = (current: string | null | undefined) =>
  new Form<{ readonly username: string }>({
    initial: current ? { username: current } : {},
    checks: ({ username = "" }) => [
      ["username", username.length < SHORTEST || !isValidUsername(username), t("change-username.invalid-username")],
      ["username", username === current, t("change-username.username-already-exist")],
    ],
  });

/** A name can't be changed again soon. */
const askIfSure = (username: string): Promise<boolean> =>
  ask({
    icon: <DialogPicture src={question} />,
    title: t("base.are-you-sure"),
    message: t("change-username.warning-message"),
    replaceText: [username],
    highlightStyle: "font-semibold text-primary",
    okText: t("base.next"),
    cancelText: t("base.watch-again"),
  });

/** Where somebody chooses another user name, which their password then confirms. */
export default function ChangeUserNameStepUsername({ userProfile }: { userProfile: UserProfile }): ReactNode {
  const form = useOwnViewModel(() => nameForm(userProfile.username));
  const route = useRoute();
  const isOrganisation = accountType(userProfile) === "ORG";
  useAskToLeave(form);

  /** Whether it is free. Who has it already, as only the answer to that got lost, is through. */
  const checkIsFree = ({ username }: { username: string }) =>
    attempt(
      async () => {
        const isFree = AuthClient.checkUsername(username).then(() => true);
        const isTheirs = (refusal: unknown) => findDone(refusal, isCalled(username)).then(() => false);
        if (await unlessLeft(isFree.catch(isTheirs))) return true;
        await tellRenamed(username, () => route.close());
        return false;
      },
      {
        "username-used": () => form.refuse("username", t("change-username.username-already-exist")),
        "changed-username-recently": tellRecentlyChanged,
      },
    );

  const next = async () => {
    const { username = "" } = form.state.values;
    if (!(await form.submit(checkIsFree)) || !(await askIfSure(username))) return;
    if (await openChangeUsernameStepPassword<boolean>({ username })) route.close();
  };

  return (
    <StepPage
      title={isOrganisation ? t("change-username.title-org") : t("change-username.title")}
      explanation={isOrganisation ? t("change-username.description-org") : t("change-username.description")}
    >
      <MTextFormField
        {...useField(form, "username")}
        hintText={t("change-username.hint-username")}
        prefixIcon={<IconUser className="size-5 text-grey-light" />}
        textInputAction="done"
        maxLength={50}
        inputFormatters={[withoutSpaces]}
        onFieldSubmitted={next}
      />
      <ul className="text-headline-small list-disc pl-5">
        <li>{t("change-username.minimum")}</li>
        <li>{t("change-username.maximum")}</li>
        <li>{t("change-username.only-letter-and-num")}</li>
        <li>{t("change-username.no-cap")}</li>
      </ul>
      <PrimaryButton text={t("base.next")} onPressed={next} />
    </StepPage>
  );
}
