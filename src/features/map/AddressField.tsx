import type { ReactNode, Ref } from "react";
import type { FieldTexts } from "../../widgets/fields/FieldFrame.tsx";
import { PickerField } from "../../widgets/fields/PickerField.tsx";
import type { Place } from "./Place.ts";
import { openSearchAddressSituation } from "./routes.ts";
import type { ChosenPlace } from "./SearchAddressSituationScreen.tsx";

interface Props extends FieldTexts {
  readonly value: Place | undefined;
  readonly onChanged: (place: Place) => void;
  readonly focusNode?: Ref<HTMLElement> | undefined;
  readonly mayChange?: () => boolean;
  readonly hintText: string;
  readonly enabled?: boolean;
  /** What the search for the address says instead of its own words. */
  readonly search?: { readonly title: string; readonly hintText: string };
}

/** The address of a form, found while one types: `<AddressField labelText="…" {...useField(form, "place")} />`. */
export function AddressField({ value, onChanged, search, ...field }: Props): ReactNode {
  const find = async () => {
    const chosen = await openSearchAddressSituation<ChosenPlace>({ address: value?.label, ...search });
    if (chosen?.place) onChanged(chosen.place);
  };
  return <PickerField {...field} value={value?.label} onTap={() => void find()} maxLines={3} />;
}
