/*
 * Shows the chosen category of a form and opens a sheet to change it. The field keeps no choice of
 * its own: the value comes from the form and a new one goes back through onChanged.
 */
import type { ReactNode, Ref } from "react";
import IconDown from "~icons/tabler/chevron-down";
import { useViewState } from "../../../core/state/ViewModel.ts";
import type { FieldTexts } from "../../../widgets/fields/FieldFrame.tsx";
import { PickerField } from "../../../widgets/fields/PickerField.tsx";
import type { CategorySituation } from "../records.ts";
import { useCategories } from "./categories.ts";
import { chooseCategory } from "./chooseCategory.tsx";

interface Props extends FieldTexts {
  readonly value: CategorySituation | undefined;
  readonly onChanged: (category: CategorySituation) => void;
  readonly focusNode?: Ref<HTMLElement> | undefined;
  readonly mayChange?: () => boolean;
  readonly hintText: string;
  /** Of the sheet. */
  readonly title?: string;
}

/** The category of a form: `<CategoryField labelText="…" {...useField(form, "category")} />`. */
export function CategoryField({ value, onChanged, title, ...field }: Props): ReactNode {
  // Undefined until the categories are there; the arrow is paler for that long.
  const categories = useViewState(useCategories(), (state) => state.value);
  const choose = async () => {
    // A sheet closed without a choice gives undefined, and the form then keeps its value.
    const chosen = await chooseCategory({ title, selected: value });
    if (chosen) onChanged(chosen);
  };
  // A value that has an id but no name is looked up among the loaded categories, and stays unnamed
  // until they arrive.
  return (
    <PickerField
      {...field}
      value={value?.name ?? categories?.find(({ id }) => id === value?.id)?.name}
      onTap={() => void choose()}
      suffixIcon={<IconDown className={`size-5 ${categories ? "text-ink" : "text-hint"}`} />}
    />
  );
}
