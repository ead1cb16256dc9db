import { useCallback, useState, type ReactNode, type RefCallback } from "react";
import logo from "../../../assets/images/brands/login_logo.svg";
import background from "../../../assets/images/login_bg.svg";
import { checkGoHome } from "../../../core/navigation/mainMenu.ts";
import { useMayLeave } from "../../../core/navigation/navigator.ts";
import { useField } from "../../../core/state/Form.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { useIsKeyboardOpen } from "../../../widgets/fields/useIsKeyboardOpen.ts";
import { Drawing } from "../../../widgets/pictures/Drawing.tsx";
import { openRegisterStepEmail } from "../routes.ts";
import { EmailField } from "../steps/EmailField.tsx";
import { PasswordField } from "../steps/PasswordField.tsx";
import { TextLink } from "../steps/TextLink.tsx";
import { LoginViewModel } from "./LoginViewModel.ts";
import { LoginWith } from "./LoginWith.tsx";
import { Terms } from "./Terms.tsx";

/** What the page needs below the header's picture, which is as high as the page is wide, nearly. */
const FORM_HEIGHT = 404;

/**
 * Whether the picture leaves no room for the form. The keyboard must not move the fields about, so typing changes
 * nothing.
 */
function useIsCompact(): [isCompact: boolean, page: RefCallback<HTMLElement>] {
  const [isCompact, setCompact] = useState(false);
  const measure = useCallback((page: HTMLElement) => {
    const update = () => {
      if (!page.contains(document.activeElement))
        setCompact(page.clientHeight < FORM_HEIGHT + (page.clientWidth * 355) / 375);
    };
    update();
    const sizes = new ResizeObserver(update); // the keyboard of the page before may only be closing
    sizes.observe(page);
    return () => sizes.disconnect();
  }, []);
  return [isCompact, measure];
}

/** Where somebody signs in. The address they last signed in with is there already, unless another one is given. */
export default function LoginScreen({ email }: { email?: string }): ReactNode {
  const model = useOwnViewModel(() => new LoginViewModel(email));
  const [isCompact, page] = useIsCompact();
  const isKeyboardOpen = useIsKeyboardOpen();
  useMayLeave(() => {
    checkGoHome();
    return false;
  });

  return (
    <div ref={page} className="@container grow overflow-y-auto">
      <div className="relative flex min-h-full flex-col pb-safe">
        {!isCompact && <img src={background} alt="" className="absolute top-0 aspect-375/355 w-full" />}
        <div className="relative">
          <MAppBar
            name={t("login.login")}
            backgroundColor="bg-transparent"
            backButton={<CloseButton onTap={checkGoHome} />}
          />
        </div>
        {isCompact ? (
          <div className="mb-4 flex justify-center">
            <Drawing src={logo} width={193} height={42} />
          </div>
        ) : (
          <div className="mt-[calc(83.2cqw-92px-env(safe-area-inset-top))]" />
        )}
        <LoginWith />
        <div className={`mb-8.5 flex items-center gap-4 px-4 ${isCompact ? "mt-4" : "mt-2.5"}`}>
          <hr className="grow border-divider" />
          <span className="text-headline-small">{t("login.or")}</span>
          <hr className="grow border-divider" />
        </div>
        <div className="flex flex-col gap-4 px-4">
          <EmailField {...useField(model, "email")} autoComplete="username" />
          <PasswordField
            {...useField(model, "password")}
            hintText={t("login.password-hint")}
            autoComplete="current-password"
            onFieldSubmitted={model.loginWithEmail}
          />
          <div className="mb-2 self-end">
            <TextLink text={t("login.forgot-password")} onTap={model.forgetPassword} />
          </div>
          <PrimaryButton text={t("welcome.login-button")} onPressed={model.loginWithEmail} />
        </div>
        <p className="text-headline-small mt-6 flex flex-wrap justify-center gap-x-1 px-4">
          {t("login.not-register")}
          <TextLink text={t("login.account-register")} onTap={() => openRegisterStepEmail()} />
        </p>
        {!isKeyboardOpen && (
          <div className="mt-auto pt-8 pb-4">
            <Terms />
          </div>
        )}
      </div>
    </div>
  );
}
