import { useId, type ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { DialogButtons } from "../../../widgets/dialogs/DialogButtons.tsx";
import { DialogFrame } from "../../../widgets/dialogs/DialogFrame.tsx";

interface Props {
  readonly icon: ReactNode;
  /** Who wrote it, where that is known. */
  readonly name: string | null | undefined;
  readonly what: string;
  readonly children: ReactNode;
}

/** Shows what somebody wrote to a line of a statement. */
export function ReadingDialog({ icon, name, what, children }: Props): ReactNode {
  const textId = useId();
  return (
    <DialogFrame name={what} describedBy={textId}>
      <div className="flex items-center gap-3 text-start">
        {icon}
        <div className="min-w-0">
          {name && <p className="text-display-small truncate">{name}</p>}
          <p className="text-13 text-grey">{what}</p>
        </div>
      </div>
      <hr className="my-4 border-divider" />
      <div id={textId}>{children}</div>
      <div className="h-5 shrink-0" />
      <DialogButtons okText={t("user-page.statement.thannk-for-interest")} buttonWidth={320} />
    </DialogFrame>
  );
}
