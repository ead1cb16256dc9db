import type { ReactNode } from "react";
import { formatServerDate } from "../../../core/formats/dates.ts";
import { useField } from "../../../core/state/Form.ts";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MDatePickerField } from "../../../widgets/fields/MDatePickerField.tsx";
import { MoneyTextField } from "../../../widgets/fields/MoneyTextField.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { digitsOnly } from "../../../widgets/fields/useTypedText.ts";
import { AddressField } from "../../map/AddressField.tsx";
import { PhotosField } from "../../media/inputs/PhotosField.tsx";
import { MOST_DIGITS } from "./amounts.ts";
import { typeExpenditureText } from "./kinds.ts";
import type { SpendingForm } from "./SpendingForm.ts";
import { SpendingSituations } from "./SpendingSituations.tsx";

const QUANTITY = [digitsOnly];

interface Props {
  readonly form: SpendingForm;
}

function Goods({ form }: Props): ReactNode {
  return (
    <>
      <MTextFormField
        {...useField(form, "name")}
        labelText={t("donation.name-artifacts")}
        hintText={t("donation.hint-name-artifact")}
        maxLength={255}
        textCapitalization="sentences"
        textInputAction="next"
        showRequired
      />
      <MTextFormField
        {...useField(form, "quantity")}
        labelText={t("donation.quantity")}
        hintText={t("donation.hint-quantity")}
        keyboardType="numeric"
        inputFormatters={QUANTITY}
        maxLength={9}
        textInputAction="next"
        showRequired
      />
      <MTextFormField
        {...useField(form, "unit")}
        labelText={t("donation.unit")}
        hintText={t("donation.hint-unit")}
        maxLength={255}
        textInputAction="next"
        showRequired
      />
    </>
  );
}

function Amount({ form }: Props): ReactNode {
  return (
    <MoneyTextField
      {...useField(form, "amount")}
      labelText={t("donation.total-report-donate")}
      hintText="0"
      maxLength={MOST_DIGITS}
      textInputAction="next"
      showRequired
    />
  );
}

function Content({ form }: Props): ReactNode {
  return (
    <MTextFormField
      {...useField(form, "content")}
      labelText={t("donation.description-spending")}
      hintText={t("donation.max-200-char")}
      maxLength={200}
      maxLines={5}
      minLines={1}
      textCapitalization="sentences"
      textInputAction="next"
      showRequired
    />
  );
}

function Link({ form }: Props): ReactNode {
  return (
    <MTextFormField
      {...useField(form, "link")}
      labelText={t("donation.link-spending")}
      hintText={t("donation.hint-link-spending")}
      keyboardType="url"
      maxLength={255}
      textInputAction="done"
    />
  );
}

function Address({ form }: Props): ReactNode {
  const labelText = t("donation.support-address");
  const hintText = t("donation.hint-support-address");
  return (
    <AddressField
      {...useField(form, "place")}
      labelText={labelText}
      hintText={hintText}
      search={{ title: labelText, hintText }}
      showRequired
    />
  );
}

function Note({ form }: Props): ReactNode {
  return (
    <MTextFormField
      {...useField(form, "note")}
      labelText={t("donation.note")}
      hintText={t("donation.max-500-char")}
      maxLength={500}
      maxLines={10}
      minLines={2}
      textCapitalization="sentences"
    />
  );
}

function Situations({ form }: Props): ReactNode {
  const { value = [], onChanged, mayChange } = useField(form, "situations");
  return <SpendingSituations situations={value} onChanged={onChanged} mayChange={mayChange} />;
}

/** What somebody fills in about a spending of the chosen kind. */
export function SpendingFields({ form }: Props): ReactNode {
  const kind = useViewState(form, ({ values }) => values.kind) ?? "BY_ARTIFACTS";
  return (
    <>
      <MTextFormField
        value={t(typeExpenditureText[kind])}
        labelText={t("donation.type-spending")}
        maxLines={2}
        minLines={1}
        enabled={false}
        showRequired
      />
      <MDatePickerField
        {...useField(form, "date")}
        labelText={t("donation.date-spending")}
        hintText={t("base.date-picker-placeholder")}
        firstDate={formatServerDate("2000-01-01")}
        showRequired
      />
      {kind === "BY_ARTIFACTS" ? (
        <>
          <Goods form={form} />
          <Amount form={form} />
          <Content form={form} />
          <Link form={form} />
        </>
      ) : (
        <>
          <Content form={form} />
          <Amount form={form} />
          {kind === "BY_DISTRIBUTE_TO_LOCATION" ? <Address form={form} /> : <Note form={form} />}
        </>
      )}
      {kind !== "BY_PAID_FOR_ACTIVITY" && <Situations form={form} />}
      <PhotosField
        medias={useField(form, "medias")}
        images={useField(form, "images")}
        hintText={t("donation.hint-add-image")}
      />
    </>
  );
}
