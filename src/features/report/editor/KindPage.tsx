import { useId, type ReactNode } from "react";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { typeExpenditures } from "../enumerations.ts";
import { typeExpenditureText } from "../spending/kinds.ts";
import type { SpendingForm } from "../spending/SpendingForm.ts";

/** What the money went into: each kind has its own form. */
export function KindPage({ form }: { readonly form: SpendingForm }): ReactNode {
  const chosen = useViewState(form, ({ values }) => values.kind);
  const name = useId();
  return (
    <fieldset className="flex flex-col gap-1">
      <legend className="text-display-large mb-2">
        {t("donation.choose-type-spending")}
        <span className="text-required"> *</span>
      </legend>
      {typeExpenditures.map((kind) => (
        <label key={kind} className="relative flex min-h-12 items-center gap-3 py-2 text-14 text-ink">
          <input
            type="radio"
            name={name}
            checked={kind === chosen}
            onChange={() => form.chooseKind(kind)}
            className="peer absolute inset-0 cursor-pointer appearance-none"
          />
          <span className="size-5 shrink-0 rounded-full border border-primary p-0.75 peer-checked:*:bg-primary">
            <span className="block size-full rounded-full" />
          </span>
          {t(typeExpenditureText[kind])}
        </label>
      ))}
    </fieldset>
  );
}
