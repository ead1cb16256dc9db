import { useState, type ReactNode } from "react";
import IconFilter from "~icons/tabler/adjustments-horizontal";
import noSituationPicture from "../../assets/images/empty/empty_list_situation.svg";
import { useOwnViewModel } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";
import { TabPages } from "../../widgets/bars/TabPages.tsx";
import { NoDataWidget } from "../../widgets/pages/NoDataWidget.tsx";
import { situationMenuTitle, type SituationMenu } from "./enumerations.ts";
import { openFilterListSituation } from "./routes.ts";
import { SituationRows } from "./SituationRows.tsx";
import { situationsOf } from "./situationsOf.ts";

const MENUS = ["ALL", "OWNER"] as const;

function Situations({ menu }: { menu: SituationMenu }): ReactNode {
  const list = useOwnViewModel(() => situationsOf(menu));
  const empty = <NoDataWidget image={noSituationPicture} text={t("situation.empty-list-situation")} />;
  return <SituationRows list={list} empty={empty} />;
}

interface Props {
  /** Those that the user has reported stand on a tab of their own. */
  readonly showTabs: boolean;
}

/** The people in need whom the app knows of. */
export default function SituationMenuScreen({ showTabs }: Props): ReactNode {
  const [menu, setMenu] = useState<SituationMenu>("ALL");
  return (
    <>
      <MAppBar
        title={t("situation.list-situation")}
        actions={
          <button
            type="button"
            aria-label={t("user-page.statement.filter")}
            onClick={() => void openFilterListSituation({ menu })}
            className="thumb mr-4"
          >
            <IconFilter className="size-5" />
          </button>
        }
      />
      {showTabs ? (
        <TabPages titles={MENUS.map((each) => t(situationMenuTitle[each]))} onTurn={(index) => setMenu(MENUS[index]!)}>
          {MENUS.map((each) => (
            <Situations key={each} menu={each} />
          ))}
        </TabPages>
      ) : (
        <Situations menu="ALL" />
      )}
    </>
  );
}
