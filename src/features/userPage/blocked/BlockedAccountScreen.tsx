import type { ReactNode } from "react";
import picture from "../../../assets/images/block_account.svg";
import { t } from "../../../core/texts.ts";
import { BackButton } from "../../../widgets/bars/BackButton.tsx";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";

interface Props {
  /** What its own button does instead of leaving as the phone's does. */
  readonly onBack?: () => void;
}

/** Shown in the place of a blocked user's page. */
export default function BlockedAccountScreen({ onBack }: Props): ReactNode {
  return (
    <>
      <MAppBar backButton={<BackButton onTap={onBack} />} />
      <div className="flex flex-col items-center px-8 pt-32.5 text-center">
        <img src={picture} alt="" />
        <h1 className="text-headline-medium mt-7.5 text-grey-light">{t("block-account.content-not-showing")}</h1>
      </div>
    </>
  );
}
