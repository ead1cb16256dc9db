import type { ReactNode } from "react";
import type { CategorySituation } from "../../situation/records.ts";

/** Text and ground of a category's chip. */
const LOOKS: Partial<Record<string, string>> = {
  HUNGER_ERADICATION: "text-[#f7a500] bg-[#fff3d9]",
  EDUCATION: "text-[#a80a1d] bg-[#f6e6e8]",
  POVERTY_ERADICATION: "text-[#ff2443] bg-[#ffe9ec]",
  CLIMATE_AND_DISASTERS: "text-[#3b7f44] bg-[#ebf2ec]",
};

interface Props {
  readonly category: CategorySituation | null | undefined;
  /** Classes for its place over the event's picture. */
  readonly place?: string;
}

/** What an event is for. */
export function CategoryChip({ category, place = "top-3 left-3" }: Props): ReactNode {
  if (!category?.name) return null;
  const look = LOOKS[category.filterCode ?? ""] ?? "text-[#076786] bg-[#e6f0f3]";
  return (
    <span className={`absolute max-w-[calc(100%-1.5rem)] truncate rounded-full px-3 py-1 text-12 ${place} ${look}`}>
      {category.name}
    </span>
  );
}
