import { useEffect, type ReactNode } from "react";
import IconSearch from "~icons/tabler/search";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { useFreshList } from "../../../widgets/lists/useFreshList.ts";
import { newBlock } from "../../profile/follows.ts";
import { openFindBlockedAccounts } from "../routes.ts";
import { blockedAccountsProvider } from "./blockedAccounts.ts";
import { BlockedPeople } from "./BlockedPeople.tsx";

/** Whom the signed-in user has blocked. */
export default function BlockListScreen(): ReactNode {
  const list = useFreshList(blockedAccountsProvider);
  useEffect(() => newBlock.sub(() => void list.renew()), [list]);
  const hasSomebody = useViewState(list, ({ items }) => items !== undefined && items.length > 0);
  const head = hasSomebody && (
    <header className="mx-4 border-b border-divider pt-6 pb-4">
      <h2 className="text-display-large">{t("block-list.account-block-title")}</h2>
      <p className="text-headline-small mt-1">{t("block-list.subtitle-account-block")}</p>
    </header>
  );
  return (
    <>
      <MAppBar
        title={t("block-list.title")}
        actions={
          <button
            type="button"
            aria-label={t("base.search")}
            onClick={() => void openFindBlockedAccounts()}
            className="px-4 py-2.5 text-ink"
          >
            <IconSearch className="size-5" />
          </button>
        }
      />
      <BlockedPeople list={list} head={head} />
    </>
  );
}
