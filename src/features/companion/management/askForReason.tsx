import { useState, type ReactNode } from "react";
import IconClose from "~icons/tabler/x";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { DialogFrame } from "../../../widgets/dialogs/DialogFrame.tsx";
import { openDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";

interface Props {
  readonly title: string;
  readonly labelText: string;
  readonly buttonText: string;
  /** Tells somebody the reason. Whether it was done. */
  readonly onReason: (reason: string) => Promise<boolean>;
}

/** Blanks count as well. */
const SHORTEST = 50;
const LONGEST = 1000;

function DialogRemoveCompanion({ title, labelText, buttonText, onReason }: Props): ReactNode {
  const route = useRoute();
  const [reason, setReason] = useState("");
  const send = async () => {
    if (await onReason(reason)) route.close();
  };
  return (
    <DialogFrame name={title}>
      <div className="mb-3 flex items-center justify-between gap-4 text-left">
        <h2 className="text-display-large text-18">{title}</h2>
        <button
          type="button"
          aria-label={t("base.close")}
          onClick={() => route.close()}
          className="thumb shrink-0 text-grey-light"
        >
          <IconClose className="size-5.5" />
        </button>
      </div>
      <div className="text-wrap">
        <MTextFormField
          value={reason}
          onChanged={setReason}
          labelText={labelText}
          showRequired
          hintText={t("companion.min-50-char")}
          maxLines={3}
          maxLength={LONGEST}
          textCapitalization="sentences"
        />
      </div>
      <div className="mt-6">
        <PrimaryButton text={buttonText} onPressed={reason.length >= SHORTEST ? () => void send() : undefined} />
      </div>
    </DialogFrame>
  );
}

/** Asks why somebody is turned away, who will read it. What was written stays there until the server has taken it. */
export const askForReason = (question: Props): void => void openDialog(<DialogRemoveCompanion {...question} />);
