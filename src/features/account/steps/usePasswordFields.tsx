import { useState, type ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { CheckBox } from "../../../widgets/fields/CheckBox.tsx";

/** A box that shows all the passwords of a page or hides them again, and how its fields then look. */
export function usePasswordFields() {
  const [isShown, setShown] = useState(false);
  const looks = { obscureText: !isShown, haveCheckbox: true };
  const showPasswords: ReactNode = (
    <label className="text-body flex min-h-10 items-center gap-2 self-start text-14">
      <CheckBox value={isShown} onChanged={() => setShown(!isShown)} />
      {t("change-password.show-password")}
    </label>
  );
  return { looks, showPasswords };
}
