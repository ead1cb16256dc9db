import { useId, type ReactNode } from "react";
import { useField, type Form } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { MSwitchListTile } from "../../../widgets/fields/MSwitchListTile.tsx";
import { autoAcceptText, type AutoAccept } from "../../companion/enumerations.ts";
import type { Beginning } from "./CampaignDraft.ts";

/** Whether others may raise money for the campaign as well, and whether its owner accepts each of them. */
export function CompanionSettings({ form }: { readonly form: Form<Beginning> }): ReactNode {
  const { value: isOn = true, onChanged: turn } = useField(form, "enableCompanion");
  const { value: isAutomatic = true, onChanged: choose } = useField(form, "autoConfirm");
  const chosen: AutoAccept = isAutomatic ? "AUTOMATIC" : "MANUAL";
  const name = useId();
  return (
    <div>
      <MSwitchListTile title={t("donation.accompany-with-donate-target")} value={isOn} onChanged={turn} />
      <fieldset disabled={!isOn} className="flex flex-wrap gap-x-4 gap-y-2">
        <legend className="sr-only">{t("donation.accompany-with-donate-target")}</legend>
        {(["AUTOMATIC", "MANUAL"] as const).map((way) => (
          <label key={way} className="relative flex min-h-10 items-center gap-2 text-14 text-ink">
            <input
              type="radio"
              name={name}
              checked={way === chosen}
              onChange={() => choose(way === "AUTOMATIC")}
              className="peer absolute inset-0 cursor-pointer appearance-none disabled:cursor-default"
            />
            <span className="size-4 rounded-full border border-hint p-0.5 peer-checked:border-primary peer-checked:*:bg-primary peer-disabled:border-hint peer-disabled:peer-checked:*:bg-hint">
              <span className="block size-full rounded-full" />
            </span>
            {t(autoAcceptText[way])}
          </label>
        ))}
      </fieldset>
    </div>
  );
}
