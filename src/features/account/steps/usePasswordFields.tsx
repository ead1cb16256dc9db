import { useState, type ReactNode } from "react";
import IconLock from "~icons/tabler/lock";
import { t } from "../../../core/texts.ts";
import { CheckBox } from "../../../widgets/fields/CheckBox.tsx";
import { withoutSpaces } from "../../../widgets/fields/useTypedText.ts";

/** What the password fields of a page have in common, and the box that shows all of them or hides them again. */
export function usePasswordFields() {
  const [isShown, setShown] = useState(false);
  const looks = {
    prefixIcon: <IconLock className="size-5 text-grey-light" />,
    obscureText: !isShown,
    haveCheckbox: true,
    maxLength: 30,
    inputFormatters: [withoutSpaces],
  };
  const showPasswords: ReactNode = (
    <label className="text-body flex min-h-10 items-center gap-2 self-start text-14">
      <CheckBox value={isShown} onChanged={() => setShown(!isShown)} />
      {t("change-password.show-password")}
    </label>
  );
  return { looks, showPasswords };
}
