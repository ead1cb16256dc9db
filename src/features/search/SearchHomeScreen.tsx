import { useState, type ReactNode } from "react";
import { t } from "../../core/texts.ts";
import { SearchAppBar } from "../../widgets/bars/SearchAppBar.tsx";
import { TabPages } from "../../widgets/bars/TabPages.tsx";
import { SearchAccount } from "./SearchAccount.tsx";
import { SearchController } from "./SearchController.ts";
import { SearchDonateTarget } from "./SearchDonateTarget.tsx";

/** Finds accounts and, on another tab, campaigns. */
export default function SearchHomeScreen(): ReactNode {
  const [controller] = useState(() => new SearchController());
  const [keyword, setKeyword] = useState("");
  const [tab, setTab] = useState(0);

  const type = (typed = "") => {
    setKeyword(typed);
    controller.keywordChanged(typed.trim()); // phones put a blank behind the words that they suggest
  };

  return (
    <>
      <SearchAppBar
        name={t("base.search")}
        keyword={keyword}
        onChangeKeyword={type}
        hintText={t("search.hint-text-search")}
      />
      <TabPages
        titles={[t("search.account"), t("search.donate-target")]}
        keepsPages={false}
        onTurn={setTab}
        // Another tab searches by itself as soon as it shows.
        onTap={(tapped) => tapped === tab && controller.keywordChanged(controller.keyword)}
      >
        <SearchAccount controller={controller} />
        <SearchDonateTarget controller={controller} />
      </TabPages>
    </>
  );
}
