import type { ReactNode } from "react";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import type { DonateTarget } from "../../campaign/records.ts";

interface Props {
  readonly campaign: DonateTarget;
  /** What is left of its time, where that is told. */
  readonly time: ReactNode;
}

/** The campaign for which people collect. */
export function CampaignCard({ campaign, time }: Props): ReactNode {
  const { name, photo, owner } = campaign;
  return (
    <span className="relative block h-40 overflow-hidden rounded-2xl">
      <Picture photo={photo} width={358} height={160} className="size-full bg-fill" />
      {time}
      <span className="absolute inset-x-0 block bottom-0 bg-shade px-4 pt-8 pb-3">
        <span className="text-display-small block truncate text-white">{name}</span>
        <span className="mt-1 flex items-center gap-2">
          <CircleUserAvatar photo={owner.profilePhoto} size={24} ringWidth={1.5} />
          <Name verified={owner.verified} markColor="text-primary-start" className="text-12 text-primary-start">
            {owner.fullname}
          </Name>
        </span>
      </span>
    </span>
  );
}
