import type { ReactNode } from "react";
import { navigator } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { ButtonRow } from "../../../widgets/buttons/ButtonRow.tsx";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { SecondaryButton } from "../../../widgets/buttons/SecondaryButton.tsx";
import { useIsKeyboardOpen } from "../../../widgets/fields/useIsKeyboardOpen.ts";
import { StepIndicator } from "../../../widgets/StepIndicator.tsx";

interface Props {
  readonly step: 1 | 2 | 3;
  readonly onNext: () => void;
}

/** How far one has come, and the ways on and back. It leaves its room to the keyboard. */
export function StepBar({ step, onNext }: Props): ReactNode {
  const isTyping = useIsKeyboardOpen();
  if (isTyping) return null;
  return (
    <div className="shrink-0 px-4 pt-3 pb-safe">
      <StepIndicator currentStep={step} stepCount={3} />
      <ButtonRow className="py-3">
        {step > 1 && <SecondaryButton text={t("base.go-back")} onPressed={() => void navigator.back()} />}
        <PrimaryButton text={t("base.next")} onPressed={onNext} />
      </ButtonRow>
    </div>
  );
}
