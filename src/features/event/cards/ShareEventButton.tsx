import type { ReactNode } from "react";
import IconShare from "~icons/tabler/share-3";
import { t } from "../../../core/texts.ts";
import { CardButton } from "../../../widgets/buttons/CardButton.tsx";
import { showMenuShare } from "../../../widgets/sheets/showMenuShare.tsx";
import type { EventModel } from "../records.ts";

/** Passes on an event that has an address. */
export function ShareEventButton({ event: { permalink } }: { event: EventModel }): ReactNode {
  if (!permalink) return null;
  return (
    <CardButton look="outlined" onTap={() => void showMenuShare(permalink)}>
      <IconShare className="size-4" />
      {t("base.share")}
    </CardButton>
  );
}
