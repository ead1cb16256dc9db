import { useState, type ReactNode } from "react";
import { dayNumber, startOfDay } from "../../../core/formats/dates.ts";
import { useField, type Form } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { MDatePickerField } from "../../../widgets/fields/MDatePickerField.tsx";
import { MoneyField } from "../../../widgets/fields/MoneyField.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { AddressField } from "../../map/AddressField.tsx";
import { CategoryField } from "../../situation/category/CategoryField.tsx";
import type { Information } from "./information.ts";

interface Props {
  readonly form: Form<Information>;
  /** Off once people have given for what it says. */
  readonly canChangeGoal?: boolean;
}

/** What a campaign is called, how much it needs until when, and where and for what. */
export function InformationFields({ form, canChangeGoal = true }: Props): ReactNode {
  const [tomorrow] = useState(() => startOfDay(dayNumber(new Date()) + 1));
  return (
    <>
      <MTextFormField
        {...useField(form, "name")}
        labelText={t("donation.target-name")}
        hintText={t("donation.target-name-hint")}
        maxLength={255}
        textCapitalization="sentences"
        textInputAction="next"
        enabled={canChangeGoal}
        showRequired
      />
      <MoneyField
        {...useField(form, "targetAmount")}
        labelText={t("donation.target-money")}
        hintText={t("donation.money-hint")}
        enabled={canChangeGoal}
        showRequired
      />
      <MDatePickerField
        {...useField(form, "endDate")}
        labelText={t("base.end-date")}
        hintText={t("base.date-picker-placeholder")}
        firstDate={tomorrow}
        showRequired
      />
      <AddressField
        {...useField(form, "place")}
        labelText={t("post.address")}
        hintText={t("post.enter-hint-address")}
        search={{ title: t("post.select-address"), hintText: t("post.enter-location") }}
        showRequired
      />
      <CategoryField
        {...useField(form, "category")}
        title={t("post.select-category")}
        labelText={t("post.category")}
        hintText={t("post.select-purpose")}
        showRequired
      />
    </>
  );
}
