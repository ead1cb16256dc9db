import type { Medium } from "../../../platform/pictures/photoLibrary.ts";

export interface ChoiceRules {
  readonly isMultiChoice: boolean;
  readonly maxChooseImage: number;
  /** Off where something has to stay chosen. */
  readonly canUnselectLastItem: boolean;
}

/** What is chosen after a tap on a medium: the same list when the rules allow no change. */
export function toggledMedium(
  selected: readonly Medium[],
  medium: Medium,
  { isMultiChoice, maxChooseImage, canUnselectLastItem }: ChoiceRules,
): readonly Medium[] {
  if (!isMultiChoice) return [medium];
  const others = selected.filter(({ id }) => id !== medium.id);
  if (others.length < selected.length) return others.length > 0 || canUnselectLastItem ? others : selected;
  return selected.length < maxChooseImage ? [...selected, medium] : selected;
}
