import { useState, type ReactNode } from "react";
import lettersPicture from "../../assets/images/popups/letters.svg";
import successPicture from "../../assets/images/popups/success_popup.svg";
import { formatDateToString } from "../../core/formats/dates.ts";
import { isValidEmail } from "../../core/formats/validation.ts";
import { useRoute } from "../../core/navigation/navigator.ts";
import { preference } from "../../core/preferences.ts";
import * as s from "../../core/schema.ts";
import { Form, useField } from "../../core/state/Form.ts";
import { useOwnViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { CloseButton } from "../../widgets/bars/CloseButton.tsx";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";
import { LoadingButton } from "../../widgets/buttons/LoadingButton.tsx";
import { RoundedLoadingButtonController } from "../../widgets/buttons/RoundedLoadingButton.tsx";
import { answerFailureOf } from "../../widgets/dialogs/attempt.ts";
import { DialogPicture } from "../../widgets/dialogs/DialogPicture.tsx";
import { showGeneralDialog } from "../../widgets/dialogs/dialogs.tsx";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import { CheckBox } from "../../widgets/fields/CheckBox.tsx";
import { MTextFormField } from "../../widgets/fields/MTextFormField.tsx";
import { Drawing } from "../../widgets/pictures/Drawing.tsx";
import { daysBefore, rangeError } from "./dateRange.ts";
import { StatementClient } from "./StatementClient.ts";
import { StatementDayField } from "./StatementDayField.tsx";

const savesAddress = preference("saveEmailAddress", s.boolean);
const savedAddress = preference("sendEmail", s.string);

interface Values {
  readonly fromDate: Date;
  readonly toDate: Date;
  readonly email: string;
}

const newForm = (email: string) =>
  new Form<Values>({
    initial: { fromDate: daysBefore(new Date(), 7), toDate: new Date(), email },
    checks: ({ email: typed = "" }) => [
      ["email", typed === "", t("error.email-required")],
      ["email", !isValidEmail(typed), t("error.invalid-email")],
    ],
  });

function tellSent(email: string): void {
  showGeneralDialog({
    icon: <DialogPicture src={successPicture} />,
    title: t("export-transaction-excel-file.title-popup"),
    message: t("export-transaction-excel-file.content-popup"),
    replaceText: [
      email,
      t("export-transaction-excel-file.spam-mailbox"),
      t("export-transaction-excel-file.send-to-email"),
    ],
    okText: t("export-transaction-excel-file.close"),
  });
}

/** Has the statement of the user's own account sent to an address, which the device can remember. */
export default function TransactionHistoryTableScreen({ email = "" }: { email?: string | undefined }): ReactNode {
  const route = useRoute();
  const [isSaved, setSaved] = useState(() => savesAddress.get() ?? true);
  const form = useOwnViewModel(() => newForm((isSaved && savedAddress.get()) || email));
  const isSubmitting = useViewState(form, (state) => state.isSubmitting);
  const [button] = useState(() => new RoundedLoadingButtonController());

  const send = async ({ fromDate, toDate, email: address }: Values) => {
    button.start();
    try {
      const range = { fromDate: formatDateToString(fromDate), toDate: formatDateToString(toDate) };
      await StatementClient.sendEmailStatement(address, range);
      savesAddress.set(isSaved);
      if (isSaved) savedAddress.set(address);
      tellSent(address);
    } catch (failure) {
      await answerFailureOf(route, failure);
    } finally {
      button.stop();
    }
  };

  const next = () => {
    const { fromDate, toDate } = form.state.values;
    const error = rangeError(fromDate, toDate);
    if (error !== undefined) showErrorMessage(error);
    else void form.submit(send);
  };

  return (
    <>
      <MAppBar title={t("export-transaction-excel-file.transaction-bank-table")} backButton={<CloseButton />} />
      <div inert={isSubmitting} className="flex min-h-0 grow flex-col overflow-y-auto px-4 pt-9 pb-6">
        <div className="flex shrink-0 justify-center">
          <Drawing src={lettersPicture} width={255} height={172} />
        </div>
        <p className="text-headline-medium mt-6">{t("export-transaction-excel-file.content")}</p>
        <h2 className="text-headline-medium mt-6 mb-2">{t("export-transaction-excel-file.period")}</h2>
        <div className="flex gap-3">
          <StatementDayField {...useField(form, "fromDate")} name={t("user-page.statement.from")} />
          <StatementDayField {...useField(form, "toDate")} name={t("user-page.statement.to")} />
        </div>
        <div className="mt-4">
          <MTextFormField
            {...useField(form, "email")}
            labelText={t("export-transaction-excel-file.email-received")}
            hintText={t("export-transaction-excel-file.enter-email-address")}
            keyboardType="email"
            textInputAction="done"
            maxLength={250}
          />
        </div>
        <label className="text-headline-medium mt-2 flex min-h-10 items-center gap-2 self-start text-ink">
          <CheckBox value={isSaved} onChanged={() => setSaved(!isSaved)} />
          {t("export-transaction-excel-file.save-email-address")}
        </label>
        <div className="grow" />
        <div className="mt-6 shrink-0 pb-safe">
          <LoadingButton text={t("export-transaction-excel-file.send-to-email")} controller={button} onPressed={next} />
        </div>
      </div>
    </>
  );
}
