import { useState, type ReactNode } from "react";
import { useField, type Form } from "../../../core/Form.ts";
import { dayNumber, startOfDay } from "../../../core/formats/dates.ts";
import { t } from "../../../core/texts.ts";
import { MDatePickerField } from "../../../widgets/fields/MDatePickerField.tsx";
import { MoneyField } from "../../../widgets/fields/MoneyField.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { openSearchAddressSituation } from "../../map/routes.ts";
import type { ChosenPlace } from "../../map/SearchAddressSituationScreen.tsx";
import { CategoryField } from "../../situation/category/CategoryField.tsx";
import type { Information } from "./information.ts";

interface Props {
  readonly form: Form<Information>;
  /** Off once people have given for what it says. */
  readonly canChangeGoal?: boolean;
}

/** What a campaign is called, how much it needs until when, and where and for what. */
export function InformationFields({ form, canChangeGoal = true }: Props): ReactNode {
  const { value: place, onChanged: setPlace, ...addressField } = useField(form, "place");
  const [tomorrow] = useState(() => startOfDay(dayNumber(new Date()) + 1));
  const findPlace = async () => {
    const chosen = await openSearchAddressSituation<ChosenPlace>({
      address: place?.label,
      title: t("post.select-address"),
      hintText: t("post.enter-location"),
    });
    if (chosen?.place) setPlace(chosen.place);
  };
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
      <MTextFormField
        {...addressField}
        value={place?.label}
        readOnly
        onTapTextField={() => void findPlace()}
        labelText={t("post.address")}
        hintText={t("post.enter-hint-address")}
        maxLines={3}
        minLines={1}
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
