import type { ReactNode } from "react";
import picture from "../../assets/images/block_account.svg";
import { backToMainMenu as closeAll } from "../../core/mainMenu.ts";
import { useMayLeave } from "../../core/navigator.ts";
import { t } from "../../core/texts.ts";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";

interface Props {
  /** Leaving leads to the main frame, not to the page beneath. */
  readonly backToMainMenu?: boolean;
}

/** Shown in the place of a blocked user's page. */
export default function BlockedAccountScreen({ backToMainMenu = false }: Props): ReactNode {
  useMayLeave(() => !(backToMainMenu && closeAll()));
  return (
    <>
      <MAppBar />
      <div className="flex flex-col items-center px-8 pt-32.5 text-center">
        <img src={picture} alt="" />
        <p className="text-headline-medium mt-7.5 text-grey-light">{t("block-account.content-not-showing")}</p>
      </div>
    </>
  );
}
