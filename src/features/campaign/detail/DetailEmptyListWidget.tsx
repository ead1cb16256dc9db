import type { ReactNode } from "react";
import { SecondaryButton } from "../../../widgets/buttons/SecondaryButton.tsx";

interface Props {
  readonly title: string;
  readonly description: string;
  readonly buttonText: string;
  readonly image: string;
  readonly onTap: () => void;
}

/** Tells the owner what belongs into a part of the page that is still empty. */
export function DetailEmptyListWidget({ title, description, buttonText, image, onTap }: Props): ReactNode {
  return (
    <div>
      <div className="relative mb-4 overflow-hidden rounded-2xl border border-primary-light">
        <p className="py-4 pr-26 pl-4 text-14 font-bold text-primary">{title}</p>
        <p className="bg-error-fill p-4 text-13 text-black">{description}</p>
        <img src={image} alt="" width={88} height={66} className="absolute top-0 right-1" />
      </div>
      <SecondaryButton text={buttonText} onPressed={onTap} />
    </div>
  );
}
