import type { ReactNode } from "react";
import { t } from "../../core/texts.ts";
import { SelectionBox } from "../../widgets/sheets/SelectionBox.tsx";
import { chooseAddress } from "./chooseAddress.tsx";
import type { ChooseAddressArgument } from "./records.ts";

interface Props {
  readonly address: ChooseAddressArgument | undefined;
  /** Gets nothing when the choice is taken back. */
  readonly onChanged: (address: ChooseAddressArgument | undefined) => void;
}

/** Narrows a search to an area. */
export function AddressSelectionBox({ address, onChanged }: Props): ReactNode {
  const choose = async () => {
    const label = t("post.address");
    const chosen = await chooseAddress({ title: label, label, hint: t("post.select-address"), argument: address });
    if (chosen) onChanged(chosen);
  };
  return (
    <SelectionBox
      text={t("post.address")}
      isActive={address !== undefined}
      onTap={choose}
      onClear={() => onChanged(undefined)}
    />
  );
}
