import type { ReactNode } from "react";
import { BackButton } from "./BackButton.tsx";
import { MAppBar } from "./MAppBar.tsx";

interface Props {
  /** What a tap does instead of leaving as the back button does. */
  readonly onBack?: () => void;
}

/** The way back over a picture that fills the page's top. */
export function OverlayAppBar({ onBack }: Props): ReactNode {
  const back = (
    <div className="m-1 grid size-8 place-items-center rounded-full bg-ink/50 text-white">
      <BackButton onTap={onBack} />
    </div>
  );
  return <MAppBar showBack={false} backgroundColor="bg-transparent" titleWidget={back} />;
}
