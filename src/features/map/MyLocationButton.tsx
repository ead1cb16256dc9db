import type { ReactNode } from "react";
import IconMyLocation from "~icons/tabler/current-location";
import { t } from "../../core/texts.ts";

/** Brings a map to where the user is. */
export function MyLocationButton({ onTap }: { onTap: () => void }): ReactNode {
  return (
    <button
      type="button"
      aria-label={t("base.my-location")}
      onClick={onTap}
      className="pointer-events-auto flex size-11 items-center justify-center rounded-full bg-white text-primary shadow-md"
    >
      <IconMyLocation className="size-6" />
    </button>
  );
}
