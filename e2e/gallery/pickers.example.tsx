/*
 * Holds an area and a category in component state, as a search would, and a second category inside
 * a form. The two boxes get their value and setter directly; the field gets its props from
 * `useField`, so its choice is separate from the box's.
 */
import { useState, type ReactNode } from "react";
import { Form, useField } from "../../src/core/state/Form.ts";
import { AddressSelectionBox } from "../../src/features/address/AddressSelectionBox.tsx";
import type { ChooseAddressArgument } from "../../src/features/address/records.ts";
import { CategoryField } from "../../src/features/situation/category/CategoryField.tsx";
import { CategorySelectionBox } from "../../src/features/situation/category/CategorySelectionBox.tsx";
import type { CategorySituation } from "../../src/features/situation/records.ts";

/** What narrows a search to an area and a category, and the category of a form. */
export default function Pickers(): ReactNode {
  const [address, setAddress] = useState<ChooseAddressArgument>();
  const [category, setCategory] = useState<CategorySituation>();
  // The initializer runs on mount and not on later renders, so the form keeps its values when the
  // address changes.
  const [form] = useState(() => new Form<{ category: CategorySituation }>());
  // From the widest unit to the narrowest; missing ones are dropped when joined, so a city A and
  // district B without a ward read "A > B".
  const names = [address?.city, address?.district, address?.ward].map((unit) => unit?.name);
  return (
    <div className="flex flex-col gap-4 p-4 pt-safe">
      <div className="flex gap-3 overflow-x-auto">
        <AddressSelectionBox address={address} onChanged={setAddress} />
        <CategorySelectionBox category={category} onChanged={setCategory} />
      </div>
      <output>{names.filter(Boolean).join(" > ")}</output>
      <CategoryField labelText="Lĩnh vực" hintText="Chọn lĩnh vực" showRequired {...useField(form, "category")} />
    </div>
  );
}
