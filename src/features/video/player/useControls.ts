import { useEffect, useRef, useState, type RefObject } from "react";

/** How long they stay by themselves. */
const SHOWN = 1000;

/**
 * Whether the buttons that lie around a video show. Who uses a keyboard has them until its focus has gone on; by a tap
 * they have no such focus.
 */
export function useControls(video: RefObject<HTMLVideoElement | null>) {
  const [areShown, setShown] = useState(false);
  const hiding = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(hiding.current), []);

  const hideSoon = () => {
    hiding.current = setTimeout(() => {
      if (video.current?.parentElement?.querySelector(":focus-visible")) hideSoon();
      else setShown(false);
    }, SHOWN);
  };
  const change = (shown: boolean) => {
    clearTimeout(hiding.current);
    setShown(shown);
  };
  return {
    areShown,
    hide: () => change(false),
    /** Until they are hidden. */
    keep: () => change(true),
    showBriefly: () => {
      change(true);
      hideSoon();
    },
  };
}
