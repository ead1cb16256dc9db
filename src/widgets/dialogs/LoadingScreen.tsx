import type { ReactNode } from "react";
import { t } from "../../core/texts.ts";

const BALLS = [0, 1, 2, 3, 4, 5, 6, 7];

/** What shows over the app while it is busy: small balls that chase one another around a circle. */
export function LoadingScreen(): ReactNode {
  return (
    <div role="status" aria-label={t("base.loading")}>
      <svg viewBox="-24 -24 48 48" className="size-12 animate-spin fill-error" aria-hidden>
        {BALLS.map((ball) => (
          <circle key={ball} cy={-19} r={1.2 + ball * 0.4} transform={`rotate(${ball * 40})`} />
        ))}
      </svg>
    </div>
  );
}
