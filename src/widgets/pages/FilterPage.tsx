import type { ReactNode } from "react";
import { t } from "../../core/texts.ts";
import { CloseButton } from "../bars/CloseButton.tsx";
import { MAppBar } from "../bars/MAppBar.tsx";
import { ButtonRow } from "../buttons/ButtonRow.tsx";
import { PrimaryButton } from "../buttons/PrimaryButton.tsx";
import { SecondaryButton } from "../buttons/SecondaryButton.tsx";
import { useIsKeyboardOpen } from "../fields/useIsKeyboardOpen.ts";

interface GroupProps {
  readonly title: string;
  readonly children: ReactNode;
}

/** One thing that a list is narrowed by. */
export function FilterGroup({ title, children }: GroupProps): ReactNode {
  return (
    <section className="mt-5">
      <h2 className="text-display-small mb-2">{title}</h2>
      {children}
    </section>
  );
}

interface Props {
  readonly resetText?: string;
  readonly onReset: () => void;
  readonly onApply: () => void;
  /** `FilterGroup`s. */
  readonly children: ReactNode;
}

/** A page that asks what somebody looks for. Its buttons give way to the keyboard. */
export function FilterPage({
  resetText = t("user-page.statement.reset"),
  onReset,
  onApply,
  children,
}: Props): ReactNode {
  const isKeyboardOpen = useIsKeyboardOpen();
  return (
    <>
      <MAppBar title={t("user-page.statement.filter")} backButton={<CloseButton />} />
      <div className="min-h-0 grow overflow-y-auto px-4 pb-6">{children}</div>
      {!isKeyboardOpen && (
        <footer className="shrink-0 bg-white pb-safe shadow-top">
          <ButtonRow className="px-4 py-3">
            <SecondaryButton text={resetText} onPressed={onReset} />
            <PrimaryButton text={t("user-page.statement.apply")} onPressed={onApply} />
          </ButtonRow>
        </footer>
      )}
    </>
  );
}
