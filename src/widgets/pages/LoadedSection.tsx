import { useCallback, useEffect, useRef, useState, type ReactNode } from "react";
import { NetworkException } from "../../core/server/failures.ts";
import type { Loaded } from "../../core/state/Loaded.ts";
import { useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { SectionHeading } from "../texts/SectionHeading.tsx";
import { useBackOnline } from "./useBackOnline.ts";

/** What stands in place of a section is as high in each of its states: its heading and a line. */
const HEIGHT = "min-h-21.5";

interface FailureProps {
  readonly title: string;
  /** Classes for the place that it keeps, such as the page's margins. */
  readonly className?: string;
  readonly onRetry: () => void;
}

interface MissingProps extends FailureProps {
  /** It is being loaded again. */
  readonly loading: boolean;
  /** Why it isn't there. */
  readonly failure: unknown;
  /** In place of the same as a tap, once there is a connection again. */
  readonly onBackOnline?: () => void;
}

/** Stands where a part of the page would be. While it is on its way, nobody knows whether there is anything under its title. */
export function MissingSection({
  title,
  className = "",
  onRetry,
  loading,
  failure,
  onBackOnline = onRetry,
}: MissingProps): ReactNode {
  useBackOnline(!loading, onBackOnline, failure instanceof NetworkException);
  if (loading) {
    return <p className={`text-headline-medium flex ${HEIGHT} items-center ${className}`}>{t("base.loading")}</p>;
  }
  return (
    <section className={`${HEIGHT} ${className}`}>
      <SectionHeading title={title} />
      <p className="text-headline-medium flex items-center gap-4">
        {t("base.fail_to_load")}
        <button type="button" className="text-title-small thumb" onClick={onRetry}>
          {t("base.retry")}
        </button>
      </p>
    </section>
  );
}

interface LateProps extends Omit<FailureProps, "onRetry"> {
  readonly isEmpty: boolean;
  readonly onOpen: () => void;
}

/** Stands where a part of the page has just arrived, and is as high as what told that it was missing, also without a word. */
function LateSection({ title, className = "", isEmpty, onOpen }: LateProps): ReactNode {
  const place = useRef<HTMLElement>(null);
  useEffect(() => {
    const openBelow = () => {
      // The other one may have opened it just before.
      if (place.current && place.current.getBoundingClientRect().top > innerHeight) onOpen();
    };
    // The second tells of a page that was covered when this part arrived, once it is seen again.
    const observers = [new IntersectionObserver(openBelow), new ResizeObserver(openBelow)];
    for (const observer of observers) observer.observe(place.current!);
    return () => observers.forEach((observer) => observer.disconnect());
  }, [onOpen]);
  return (
    <section ref={place} className={`${HEIGHT} ${className}`}>
      {!isEmpty && (
        <>
          <SectionHeading title={title} />
          <button type="button" className="text-title-small thumb" onClick={onOpen}>
            {t("base.view_detail")}
          </button>
        </>
      )}
    </section>
  );
}

interface Props<Value> extends FailureProps {
  readonly of: Loaded<Value>;
  /** Nothing is drawn of such a value. */
  readonly isEmpty: (value: Value) => boolean;
  readonly children: (value: Value) => ReactNode;
}

/**
 * A part of the page that loads, and may fail, by itself. What has loaded once stays. One that comes after the others
 * would push them away from under the eyes: it opens at once below the screen, and elsewhere when it is asked for.
 */
export function LoadedSection<Value>({ of, isEmpty, children, onRetry, ...place }: Props<Value>): ReactNode {
  const { value, failure, loading } = useViewState(of, (state) => state);
  const [isOpen, setOpen] = useState(value !== undefined);
  const open = useCallback(() => setOpen(true), []);
  if (value !== undefined)
    return isOpen ? children(value) : <LateSection {...place} isEmpty={isEmpty(value)} onOpen={open} />;
  if (!loading && failure === undefined) return null;
  const retry = () => {
    open();
    onRetry();
  };
  return <MissingSection {...place} loading={loading} failure={failure} onRetry={retry} onBackOnline={onRetry} />;
}
