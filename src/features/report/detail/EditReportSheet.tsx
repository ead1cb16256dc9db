import { useRef, type ReactNode } from "react";
import { navigator, useRoute } from "../../../core/navigation/navigator.ts";
import { Form, useField, type Check } from "../../../core/state/Form.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { useAskToSave } from "../../../widgets/dialogs/askToSave.tsx";
import { MoneyTextField } from "../../../widgets/fields/MoneyTextField.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { Sheet } from "../../../widgets/sheets/Sheet.tsx";
import { SheetHead } from "../../../widgets/sheets/SheetHead.tsx";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import { openDonationReportDetail } from "../routes.ts";

export interface EditReportSheetProps {
  readonly reportId: string;
  /** What is edited. */
  readonly title: string;
  readonly hintText: string;
  readonly start: string;
  /** What was typed before its author had to sign in again. */
  readonly begun?: string;
  /** It is an amount: the text holds digits alone. */
  readonly isMoney?: boolean;
  /** It may have paragraphs. */
  readonly isLong?: boolean;
  readonly maxLength: number;
  /** What is wrong with the text; nothing when it will do. */
  readonly check?: (text: string) => string | undefined;
  /** Whether the text was taken. Until it is, it stays here. */
  readonly save: (text: string) => Promise<boolean>;
}

interface Edited {
  readonly text: string;
}

function EditReportSheet(props: EditReportSheetProps): ReactNode {
  const { reportId, title, hintText, start, begun = start, isMoney = false, isLong = false, maxLength } = props;
  const route = useRoute();
  const form = useOwnViewModel(() => {
    const checks = ({ text = "" }): Check<Edited>[] => {
      const error = props.check?.(text);
      return error === undefined ? [] : [["text", true, error]];
    };
    const made = new Form<Edited>({ initial: { text: start }, checks });
    made.change({ text: begun });
    return made;
  });

  const wasSent = useRef(false);
  const submit = async () => {
    // The other phone may have written something newer meanwhile.
    if (!form.isChanged && !wasSent.current) return route.close();
    const isSaved = await form.submit(({ text }) => {
      wasSent.current = true;
      return props.save(text);
    });
    if (isSaved) route.close();
  };

  useAskToSave({
    isChanged: () => form.isChanged,
    save: submit,
    cancelText: t("base.ignore-changed"),
  });
  useGoesOnAfterLogin(() => {
    if (!form.isChanged) return undefined;
    return () => {
      void openDonationReportDetail({ id: reportId });
      showEditReportSheet({ ...props, begun: form.state.values.text ?? "" });
    };
  });

  const field = {
    labelText: title,
    hintText,
    ...useField(form, "text"),
    autofocus: true,
    ...(!isLong && { textInputAction: "done" as const, onFieldSubmitted: () => void submit() }),
  };
  return (
    <Sheet name={t("distribution-report.edit-detail-distribution-report")} className="gap-4 px-4 pt-3.5 pb-4">
      <SheetHead
        title={t("distribution-report.edit-detail-distribution-report")}
        right={<CloseButton onTap={() => route.close()} />}
      />
      {isMoney ? (
        <MoneyTextField {...field} maxLength={maxLength} />
      ) : (
        <MTextFormField
          {...field}
          maxLength={Math.max(maxLength, start.length)} // what was longer before is for its author to shorten
          maxLines={Infinity}
          textCapitalization="sentences"
        />
      )}
      <PrimaryButton text={t("distribution-report.save")} padding="px-4 py-3.5" onPressed={() => void submit()} />
    </Sheet>
  );
}

/** Lets a report's author change one thing that it tells. */
export function showEditReportSheet(props: EditReportSheetProps): void {
  navigator.open(<EditReportSheet {...props} />, { kind: "sheet" });
}
