import { useState, type ReactNode } from "react";
import { navigator, useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { useAskToSave } from "../../../widgets/dialogs/askToSave.tsx";
import { waitsAgain } from "../../../widgets/dialogs/loading.tsx";
import { MoneyTextField } from "../../../widgets/fields/MoneyTextField.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { Sheet } from "../../../widgets/sheets/Sheet.tsx";
import { SheetHead } from "../../../widgets/sheets/SheetHead.tsx";

export interface EditReportSheetProps {
  /** What is edited. */
  readonly title: string;
  readonly hintText: string;
  readonly start: string;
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

function EditReportSheet(props: EditReportSheetProps): ReactNode {
  const { title, hintText, start, isMoney = false, isLong = false, maxLength, check, save } = props;
  const route = useRoute();
  const [text, setText] = useState(start);
  const [errorText, setError] = useState<string>();

  const submit = async () => {
    const error = check?.(text);
    setError(error);
    if (error === undefined && (await save(text))) route.close();
  };

  useAskToSave({ isChanged: () => text !== start, save: submit, cancelText: t("base.ignore-changed") });

  const field = {
    labelText: title,
    hintText,
    value: text,
    onChanged: (typed: string) => waitsAgain() || setText(typed),
    errorText,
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
