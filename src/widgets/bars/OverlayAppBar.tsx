import type { ReactNode } from "react";
import { BackButton } from "./BackButton.tsx";
import { MAppBar } from "./MAppBar.tsx";
import { useCoveredTop } from "./useCoveredTop.ts";

const GROUND_HEIGHT = 52;

interface Props {
  /** What screen readers call a page that shows no title. */
  readonly name?: string;
  /** What a tap does instead of leaving as the back button does. */
  readonly onBack?: () => void;
}

/** The way back over a picture that fills the page's top. */
export function OverlayAppBar({ name, onBack }: Props): ReactNode {
  const back = (
    <div className="grid size-8 place-items-center rounded-full bg-ink/50 text-white">
      <BackButton onTap={onBack} />
    </div>
  );
  return <MAppBar name={name} showBack={false} backgroundColor="bg-transparent" titleWidget={back} />;
}

/**
 * The first thing in a page's `RefreshArea`, where the way back lies over a picture: what scrolls on after that picture goes
 * beneath this ground, not beneath the button alone. The picture has to lie above it, by `z-2`.
 */
export function OverlayGround(): ReactNode {
  useCoveredTop(`calc(env(safe-area-inset-top) + ${GROUND_HEIGHT}px)`);
  return (
    <div className="sticky top-0 z-1 h-0">
      <div className="border-b border-divider bg-white pt-safe">
        <div style={{ height: GROUND_HEIGHT }} />
      </div>
    </div>
  );
}
