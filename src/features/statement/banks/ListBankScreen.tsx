import type { ReactNode } from "react";
import bankDefault from "../../../assets/images/brands/bank_default.svg";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { SearchAppBar } from "../../../widgets/bars/SearchAppBar.tsx";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { NothingFound } from "../../../widgets/pages/NoDataWidget.tsx";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import type { Bank } from "./BankClient.ts";
import { ListBankViewModel } from "./ListBankViewModel.ts";
import { openBankApp } from "./openBankApp.ts";

const OWN_BANK = "TAVREK";

interface Props {
  /** Pays with our own bank, which needs no other service for it. */
  readonly onSelectOwnBank: () => void;
}

/** The banks whose apps can take a transfer. */
export default function ListBankScreen({ onSelectOwnBank }: Props): ReactNode {
  const model = useOwnViewModel(() => new ListBankViewModel());
  const keyword = useViewState(model, (state) => state.keyword);
  const choose = (bank: Bank) => {
    if (bank.appId?.toUpperCase() === OWN_BANK) onSelectOwnBank();
    else void openBankApp(bank);
  };
  return (
    <>
      <SearchAppBar
        keyword={keyword}
        onChangeKeyword={(typed = "") => model.type(typed)}
        hintText={t("base.hint-bank-tf")}
      />
      <PagedListView
        list={model.banks}
        columns={3}
        itemSize={148}
        className="grow px-2"
        head={<h2 className="text-display-large px-2 pt-4 pb-2">{t("base.common-bank")}</h2>}
        lastWords={<div className="h-4 pb-safe" />}
        empty={keyword ? <NothingFound /> : undefined}
      >
        {(bank) => (
          <div className="p-2">
            <button
              type="button"
              onClick={() => choose(bank)}
              className="flex aspect-9/10 w-full flex-col items-center justify-center gap-3 rounded-lg border border-divider px-1 text-center text-13 text-ink active:bg-fill"
            >
              <Picture photo={bank.photo} width={32} height={32} fallback={bankDefault} className="rounded-sm" />
              <span className="line-clamp-2 wrap-anywhere">{bank.shortName}</span>
            </button>
          </div>
        )}
      </PagedListView>
    </>
  );
}
