import { useEffect, useState, type ReactNode } from "react";
import { navigator } from "../../core/navigation/navigator.ts";
import { takeFocus } from "../../core/navigation/takeFocus.ts";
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
      <div ref={takeFocus} role="status" aria-label={t("base.loading")} tabIndex={-1} className="outline-none">
        <svg viewBox="-24 -24 48 48" className="size-12 animate-spin fill-error" aria-hidden>
          {BALLS.map((ball) => (
            <circle key={ball} cy={-19} r={1.2 + ball * 0.4} transform={`rotate(${ball * 40})`} />
          ))}
        </svg>
      </div>
      <div className="absolute inset-x-4 bottom-0 mx-auto max-w-80 pb-safe">
        {/* Screen readers say what comes into it, not what comes with it. */}
        <p role="status" className="text-headline-small text-center text-white">
          {isLong && t("base.takes-long")}
        </p>
        {isLong && (
          <div ref={focusButton} className="pt-3 pb-8">
            <SecondaryButton text={t("base.wait-no-more")} onPressed={() => void navigator.back()} />
          </div>
        )}
      </div>
    </div>
  );
}
