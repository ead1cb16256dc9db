import type { ReactNode } from "react";
import IconTag from "~icons/tabler/tag";
import IconTarget from "~icons/tabler/target-arrow";
import { t } from "../../../core/texts.ts";
import type { Attachments } from "./Attachments.ts";

function Pill({ icon, text, onTap }: { icon: ReactNode; text: string; onTap: () => void }): ReactNode {
  return (
    <button
      type="button"
      onClick={onTap}
      className="text-headline-small thumb flex items-center gap-1.5 rounded-full border border-divider bg-white px-3 py-1.5 *:[svg]:size-5 active:bg-fill"
    >
      {icon}
      {text}
    </button>
  );
}

interface Props {
  readonly attachments: Attachments;
  /** An event tells about no transaction. */
  readonly hasTransaction?: boolean;
}

/** The ways to the campaign and the transaction that something is about. */
export function ButtonAddTarget({ attachments, hasTransaction = true }: Props): ReactNode {
  return (
    <div className="flex shrink-0 flex-wrap gap-2">
      <Pill
        icon={<IconTarget className="text-primary" />}
        text={t("post.create-post-add-goal")}
        onTap={() => void attachments.handleClickToAddGoal()}
      />
      {hasTransaction && (
        <Pill
          icon={<IconTag className="text-success-end" />}
          text={t("post.create-post-add-statement")}
          onTap={() => void attachments.handleClickToAddStatement()}
        />
      )}
    </div>
  );
}
