import { useState, type ReactNode } from "react";
import IconMyLocation from "~icons/tabler/current-location";
import { t } from "../../core/texts.ts";

/** Brings a map to where the user is. Until they are found, which can take long, everything else goes on. */
export function MyLocationButton({ onTap }: { onTap: () => Promise<void> }): ReactNode {
  const [isSeeking, setSeeking] = useState(false);
  const seek = async () => {
    if (isSeeking) return;
    setSeeking(true);
    try {
      await onTap();
    } finally {
      setSeeking(false);
    }
  };
  return (
    <button
      type="button"
      aria-label={t("base.my-location")}
      aria-busy={isSeeking}
      onClick={() => void seek()}
      className="group pointer-events-auto flex size-11 items-center justify-center rounded-full bg-white text-primary shadow-md"
    >
      <IconMyLocation className="size-6 group-aria-busy:animate-spin" />
    </button>
  );
}
