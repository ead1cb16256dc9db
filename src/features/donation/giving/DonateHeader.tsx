import type { ReactNode } from "react";
import defaultBanner from "../../../assets/images/default_donate_banner.svg";
import { isolated } from "../../../core/formats/isolated.ts";
import { t } from "../../../core/texts.ts";
import { OverlayAppBar } from "../../../widgets/bars/OverlayAppBar.tsx";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import type { DonateTarget } from "../../campaign/records.ts";

interface Props {
  /** Nothing for a donation to a person. */
  readonly campaign: DonateTarget | undefined;
  readonly receiverFullName: string;
  /** Which campaign it is isn't known yet. */
  readonly isWaiting: boolean;
}

/** Whom or what a donation helps. */
export function DonateHeader({ campaign, receiverFullName, isWaiting }: Props): ReactNode {
  const title = campaign?.name ?? `${t("donation.donate-with")} ${isolated(receiverFullName)}`;
  return (
    <div className="relative flex h-65.5 shrink-0 flex-col justify-between bg-fill">
      {!isWaiting && (
        <Picture
          photo={campaign?.photo}
          fallback={defaultBanner}
          width={390}
          height={262}
          className="absolute inset-0 size-full"
        />
      )}
      <div className="relative">
        <OverlayAppBar />
      </div>
      {!isWaiting && (
        <div className="relative bg-linear-to-t from-black/75 to-transparent px-4 pt-12 pb-4">
          <h1 className="line-clamp-2 text-18 font-semibold wrap-anywhere text-white">
            {/* Otherwise the page would call itself as the campaign's own does. */}
            {campaign && <span className="sr-only">{t("donation.donate-with")} </span>}
            {title}
          </h1>
        </div>
      )}
    </div>
  );
}
