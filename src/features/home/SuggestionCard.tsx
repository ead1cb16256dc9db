import type { ReactNode } from "react";
import { CloseButton } from "../../widgets/bars/CloseButton.tsx";
import { PrimaryButton } from "../../widgets/buttons/PrimaryButton.tsx";
import { Drawing } from "../../widgets/pictures/Drawing.tsx";

interface Props {
  readonly picture: string;
  readonly title: string;
  readonly text: string;
  readonly action: string;
  readonly onAction: () => void;
  readonly onClose: () => void;
}

/** Something that the user might want to do next, to take up or to put away. */
export function SuggestionCard({ picture, title, text, action, onAction, onClose }: Props): ReactNode {
  return (
    <section aria-label={title} className="border-b border-divider p-4">
      <div className="mb-3 flex items-start gap-3">
        <Drawing src={picture} width={56} height={56} />
        <div className="min-w-0 grow">
          <h2 className="text-display-large text-14">{title}</h2>
          <p className="text-headline-small text-balance">{text}</p>
        </div>
        <span className="text-grey">
          <CloseButton onTap={onClose} />
        </span>
      </div>
      <PrimaryButton text={action} onPressed={onAction} />
    </section>
  );
}
