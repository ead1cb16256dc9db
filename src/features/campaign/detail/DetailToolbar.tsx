import type { ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { ScrollToHideWidget } from "../../../widgets/bars/ScrollToHideWidget.tsx";
import { shareUrl } from "../../../widgets/sharing.ts";
import { openEditDonateTarget } from "../routes.ts";
import type { PartProps } from "./parts.ts";

function Chip({ text, onTap }: { text: string; onTap: () => void }): ReactNode {
  return (
    <button type="button" onClick={onTap} className="thumb rounded-lg bg-ink/50 px-3 text-13 leading-8 text-white">
      {text}
    </button>
  );
}

interface Props extends PartProps {
  readonly onRefresh: () => void;
}

/** What can be done with a campaign besides giving, over its picture. */
export function DetailToolbar({ campaign: { id, permalink }, isOwner, onRefresh }: Props): ReactNode {
  const route = useRoute();
  const edit = async () => {
    if ((await openEditDonateTarget<"deleted">({ donateTargetId: id })) === "deleted") route.close();
    else onRefresh();
  };
  return (
    <ScrollToHideWidget>
      <div className="absolute top-[calc(env(safe-area-inset-top)+10px)] right-4 flex gap-2">
        {isOwner && <Chip text={t("base.edit")} onTap={() => void edit()} />}
        {permalink && <Chip text={t("base.share")} onTap={() => void shareUrl({ url: permalink })} />}
      </div>
    </ScrollToHideWidget>
  );
}
