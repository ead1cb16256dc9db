import { useEffect, useState, type ReactNode } from "react";
import { navigator } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { SecondaryButton } from "../buttons/SecondaryButton.tsx";

const BALLS = [0, 1, 2, 3, 4, 5, 6, 7];

/** Nothing else has the focus meanwhile. */
const focusButton = (place: HTMLElement | null) => place?.querySelector("button")?.focus({ preventScroll: true });

/**
 * What shows over the app while it is busy: small balls that chase one another around a circle, and after so many
 * milliseconds a way out.
 */
export function LoadingScreen({ patience }: { patience: number }): ReactNode {
  const [isLong, setIsLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLong(true), patience);
    return () => clearTimeout(timer);
  }, [patience]);
  return (
    <div className="flex flex-col items-center">
      <div role="status" aria-label={t("base.loading")}>
        <svg viewBox="-24 -24 48 48" className="size-12 animate-spin fill-error" aria-hidden>
          {BALLS.map((ball) => (
            <circle key={ball} cy={-19} r={1.2 + ball * 0.4} transform={`rotate(${ball * 40})`} />
          ))}
        </svg>
      </div>
      {isLong && (
        <div ref={focusButton} className="absolute inset-x-4 bottom-0 mx-auto max-w-80 pb-safe">
          <p role="status" className="text-headline-small mb-3 text-center text-white">
            {t("base.takes-long")}
          </p>
          <SecondaryButton text={t("base.wait-no-more")} onPressed={() => void navigator.back()} />
          <div className="h-8" />
        </div>
      )}
    </div>
  );
}
