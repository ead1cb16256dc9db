import type { ReactNode } from "react";
import { t } from "../core/texts.ts";

interface StepIndicatorProps {
  /** Counted from 1. */
  readonly currentStep: number;
  readonly stepCount: number;
  /** Off: the steps that lie behind look like those to come. */
  readonly marksDone?: boolean;
}

/** How far a form of several steps has come: one bar for each. */
export function StepIndicator({ currentStep, stepCount, marksDone = true }: StepIndicatorProps): ReactNode {
  return (
    <div className="flex gap-2">
      <span className="sr-only">{t("base.step-of", currentStep, stepCount)}</span>
      {Array.from({ length: stepCount }, (_, index) => (
        <span
          key={index}
          className={`h-2 flex-1 rounded-sm ${(marksDone ? index < currentStep : index + 1 === currentStep) ? "bg-primary-light" : "bg-fill"}`}
        />
      ))}
    </div>
  );
}
