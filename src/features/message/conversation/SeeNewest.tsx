import { useContext, useEffect, useState, type ReactNode } from "react";
import IconDown from "~icons/tabler/chevrons-down";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { ScrollerContext } from "../../../widgets/lists/RefreshArea.tsx";
import type { DetailMessageViewModel } from "./DetailMessageViewModel.ts";

/** So many pixels above its end somebody reads older messages. */
const FAR = 300;

/** Leads back to the newest messages, from above them or from a part of the conversation that doesn't reach them. */
export function SeeNewest({ model }: { model: DetailMessageViewModel }): ReactNode {
  const scroller = useContext(ScrollerContext)!;
  const [isFar, setFar] = useState(false);
  const isOlderPart = useViewState(model.list, ({ items, ended }) => items !== undefined && !ended);
  const isLoading = useViewState(model.list, ({ loading }) => loading === "first") && isOlderPart;
  useEffect(() => {
    const element = scroller.current!;
    const look = () => setFar(element.scrollHeight - element.clientHeight - element.scrollTop > FAR);
    element.addEventListener("scroll", look, { passive: true });
    return () => element.removeEventListener("scroll", look);
  }, [scroller]);

  const toEnd = () => {
    const element = scroller.current!;
    element.scrollTo({ top: element.scrollHeight, behavior: "instant" });
    // Scrolling there would draw everything in between.
    if (!matchMedia("(prefers-reduced-motion)").matches)
      element.animate({ translate: ["0 64px", "0"], opacity: [0.3, 1] }, { duration: 300, easing: "ease-out" });
  };
  if (!isFar && !isOlderPart) return null;
  return (
    <div className="sticky bottom-4 z-1 flex h-0 items-end justify-end px-4">
      <button
        type="button"
        aria-label={t("message.see-newest")}
        aria-busy={isLoading}
        onClick={(event) => {
          event.stopPropagation();
          if (isOlderPart) void model.clickSeeNewest();
          else toEnd();
        }}
        className="thumb flex size-10 items-center justify-center rounded-full bg-white text-primary shadow-md"
      >
        {isLoading ? (
          <span className="size-5 animate-spin rounded-full border-2 border-primary border-t-transparent" />
        ) : (
          <IconDown className="size-5" />
        )}
      </button>
    </div>
  );
}
