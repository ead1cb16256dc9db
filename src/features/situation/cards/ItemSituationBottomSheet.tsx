/*
 * Draws a situation as a category picture beside its title, address and, on request, description.
 * It is made of spans and handles no taps itself, so it can be put inside a button.
 */
import type { ReactNode } from "react";
import { useRecord } from "../../../core/state/Records.ts";
import { categoryNameIcon } from "../markerTypeIcon.ts";
import type { Situation } from "../records.ts";
import { situations } from "../situations.ts";

interface Props {
  readonly data: Situation;
  readonly showDescription?: boolean;
}

/** Somebody in need in a few words, beside the picture that stands for them on the map. */
export function ItemSituationBottomSheet({ data, showDescription = false }: Props): ReactNode {
  // Takes the fields from the store's record if there is one, otherwise from the data passed in.
  const { title, address, description, categoryName } = useRecord(situations, data) ?? data;
  // Without a category there is no picture, and the text takes up the whole width.
  return (
    <span className="flex w-full items-center gap-3 text-left">
      {categoryName && <img src={categoryNameIcon(categoryName)} alt="" width={40} height={40} className="shrink-0" />}
      <span className="min-w-0 grow">
        <span className="text-display-small line-clamp-2">{title}</span>
        <span className="block truncate text-12 text-grey">{address}</span>
        {showDescription && <span className="text-headline-small line-clamp-2">{description}</span>}
      </span>
    </span>
  );
}
