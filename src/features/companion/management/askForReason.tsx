import { useRef, useState, type ReactNode } from "react";
import IconClose from "~icons/tabler/x";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { DialogFrame } from "../../../widgets/dialogs/DialogFrame.tsx";
import { openDialog } from "../../../widgets/dialogs/dialogs.tsx";
import { waitsAgain } from "../../../widgets/dialogs/loading.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import type { AccompanionStatus } from "../enumerations.ts";
import type { CompanionModel } from "../records.ts";
import { openCompanionManagement } from "../routes.ts";
import type { CompanionManagementViewModel } from "./CompanionManagementViewModel.ts";

/** Somebody whom a campaign's owner is about to turn away, or with whom they want to end. */
export interface Farewell {
  readonly companion: CompanionModel;
  readonly status: Exclude<AccompanionStatus, "FINISHED">;
  /** What its author had to leave. */
  readonly begun?: string;
}

interface Props extends Farewell {
  readonly model: CompanionManagementViewModel;
}

const WORDS = {
  PENDING: {
    title: "companion.title-remove-companion",
    labelText: "companion.lable-text-remove-companion",
    buttonText: "companion.button-text-remove-companion",
  },
  ACCEPTED: {
    title: "companion.title-pause-companion",
    labelText: "companion.lable-text-pause-companion",
    buttonText: "companion.button-text-pause-companion",
  },
} as const;

/** Blanks count as well. */
const SHORTEST = 50;
const LONGEST = 1000;

function DialogRemoveCompanion({ model, companion, status, begun = "" }: Props): ReactNode {
  const route = useRoute();
  const [reason, setReason] = useState(begun);
  const title = t(WORDS[status].title);
  useGoesOnAfterLogin(() => {
    const farewell = { companion, status, begun: reason };
    return reason ? () => openCompanionManagement({ donateTargetId: model.id, farewell }) : undefined;
  });
  const isSent = useRef(false);
  const send = async () => {
    isSent.current = true;
    const isDone = await (status === "PENDING" ? model.refuse(companion, reason) : model.cancel(companion, reason));
    isSent.current = false;
    if (isDone) route.close();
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
          onChanged={(typed) => (isSent.current && waitsAgain()) || setReason(typed)}
          labelText={t(WORDS[status].labelText)}
          showRequired
          hintText={t("companion.min-50-char")}
          maxLines={3}
          maxLength={LONGEST}
          textCapitalization="sentences"
        />
      </div>
      <div className="mt-6">
        <PrimaryButton
          text={t(WORDS[status].buttonText)}
          onPressed={reason.length >= SHORTEST ? () => void send() : undefined}
          whyNot={t("companion.reason-too-short", SHORTEST - reason.length)}
        />
      </div>
    </DialogFrame>
  );
}

/** Asks why somebody is turned away, who will read it. What was written stays there until the server has taken it. */
export const askForReason = (question: Props): void => void openDialog(<DialogRemoveCompanion {...question} />);
