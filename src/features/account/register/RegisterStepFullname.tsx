/*
 * Asks for the full name in a registration and then takes one of two ways. With a social account
 * the account is made from here; otherwise the proved address and the name are handed on to the
 * password page. The keyboard's submit key and the button both run `next`, which goes through the
 * form's checks before either way is taken.
 */
import { useState, type ReactNode } from "react";
import IconUser from "~icons/tabler/user";
import { isNullOrEmpty, isValidVietnameseName } from "../../../core/formats/validation.ts";
import { Form, useField } from "../../../core/state/Form.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { useAskToLeave } from "../../../widgets/dialogs/askToLeave.tsx";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import type { SocialNewcomer } from "../records.ts";
import { openRegisterStepPassword } from "../routes.ts";
import type { SentCode } from "../steps/EmailForm.ts";
import { newLoginRefusals } from "../steps/newLoginRefusals.tsx";
import { StepPage } from "../steps/StepPage.tsx";
import { backToRegisterEmail } from "../toLogin.ts";
import { LoginLink } from "./LoginLink.tsx";
import { socialRegistration } from "./socialRegistration.ts";

const SHORTEST_NAME = 5;
const LONGEST_NAME = 50;

/** Whoever registers has proved an address, comes with a social account, or both. */
type Props =
  | { readonly code: SentCode; readonly registerData?: SocialNewcomer | undefined }
  | { readonly code?: undefined; readonly registerData: SocialNewcomer };

const nameForm = () =>
  new Form<{ fullname: string }>({
    // An untouched field has no value yet, so the default makes it count as empty. A name of three
    // characters, such as "Lan", is not empty but still fails the second check by its length,
    // before its letters are looked at.
    checks: ({ fullname = "" }) => [
      ["fullname", isNullOrEmpty(fullname), t("register.name-required")],
      ["fullname", fullname.length < SHORTEST_NAME || !isValidVietnameseName(fullname), t("register.invalid-name")],
    ],
  });

/** Asks for the name, the last thing that a social account may lack. All others go on to their password. */
export default function RegisterStepFullname({ code, registerData }: Props): ReactNode {
  const form = useOwnViewModel(nameForm);
  // Built once and kept across renders, because the function remembers what became of earlier
  // tries. A new one at each render would forget a registration whose answer was lost.
  const [registerSocial] = useState(() => registerData && socialRegistration(registerData, code));
  useAskToLeave(form);

  const next = () =>
    form.submit(async ({ fullname }) => {
      // The social way has to be asked for first: when both a code and a social account are there,
      // the code already went into `registerSocial`, and no password is needed. The props allow no
      // case in which both are absent.
      if (registerSocial) await attempt(() => registerSocial(fullname), newLoginRefusals(backToRegisterEmail));
      else if (code) void openRegisterStepPassword({ ...code, fullname });
    });

  return (
    <StepPage title={t("register.fullname-title")} explanation={t("register.fullname-desc")} footer={<LoginLink />}>
      <MTextFormField
        {...useField(form, "fullname")}
        hintText={t("register.fullname-hint")}
        prefixIcon={<IconUser className="size-5 text-grey-light" />}
        autofocus
        textInputAction="done"
        textCapitalization="words"
        autoComplete="name"
        maxLength={LONGEST_NAME}
        onFieldSubmitted={next}
      />
      <PrimaryButton text={t("base.next")} onPressed={next} />
    </StepPage>
  );
}
