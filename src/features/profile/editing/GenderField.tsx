/*
 * Shows two genders as radio buttons bound to the "gender" field of the form. The form owns the
 * choice: a tap hands the gender to onChanged, and the value read back decides which button is
 * checked. The value "none" matches neither option, so both stay empty until one is chosen.
 */
import { useId, type ReactNode } from "react";
import { useField } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import type { PersonalInfoForm } from "./PersonalInfoForm.ts";

export function GenderField({ form }: { readonly form: PersonalInfoForm }): ReactNode {
  const { value, onChanged } = useField(form, "gender");
  // Radio buttons exclude each other by a shared name. An id made per instance keeps this group
  // apart from others on the page.
  const name = useId();
  const options = [
    { gender: "female", label: t("update-profile.female") },
    { gender: "male", label: t("update-profile.male") },
  ] as const;
  return (
    <fieldset>
      <legend className="text-headline-medium mb-2">{t("update-profile.gender")}</legend>
      <div className="grid grid-cols-2">
        {options.map(({ gender, label }) => (
          <label key={gender} className="flex min-h-10 items-center gap-3 text-14 text-ink">
            <input
              type="radio"
              name={name}
              checked={value === gender}
              onChange={() => onChanged(gender)}
              className="size-5 appearance-none rounded-full border-2 border-primary/70 bg-clip-content p-0.75 checked:border-primary checked:bg-primary"
            />
            {label}
          </label>
        ))}
      </div>
    </fieldset>
  );
}
