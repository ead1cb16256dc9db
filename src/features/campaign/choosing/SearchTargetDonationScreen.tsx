import { useEffect, type ReactNode } from "react";
import noCampaignPicture from "../../../assets/images/empty/no_donate_target.svg";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { useRecord } from "../../../core/state/Records.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { closeKeyboard } from "../../../widgets/fields/closeKeyboard.ts";
import { SearchField } from "../../../widgets/fields/SearchField.tsx";
import { useIsKeyboardOpen } from "../../../widgets/fields/useIsKeyboardOpen.ts";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { campaigns } from "../campaigns.ts";
import { DonateTargetListItemSearch } from "../cards/DonateTargetListItemSearch.tsx";
import { ItemSelectDonateTargetNull } from "../cards/ItemSelectDonateTargetNull.tsx";
import type { ChosenTarget, OwnTarget } from "../routes.ts";
import { SearchTargetDonationViewModel } from "./SearchTargetDonationViewModel.ts";

interface Props {
  /** What is chosen so far. */
  readonly selectedTarget?: OwnTarget | undefined;
}

/** The user's own campaigns, of which a post, an event or a donation can have one for its goal. */
export default function SearchTargetDonationScreen({ selectedTarget }: Props): ReactNode {
  const route = useRoute<ChosenTarget>();
  const model = useOwnViewModel(() => new SearchTargetDonationViewModel(selectedTarget));
  const { searchKeyword, selectedTarget: chosen } = useViewState(model, (state) => state);
  const selected = useRecord(campaigns, chosen);
  const isTyping = useIsKeyboardOpen(); // which leaves room for the list alone
  useEffect(() => void model.refreshSelected(), [model]);

  const select = (campaign: OwnTarget) => {
    closeKeyboard();
    model.selectDonateTarget(campaign);
  };

  return (
    <>
      <MAppBar
        title={t("post.choose-the-target")}
        actions={
          <button
            type="button"
            onClick={() => route.close({ selected })}
            className="text-title-small min-h-10 px-4 text-14"
          >
            {t("base.done")}
          </button>
        }
      />
      <div className="shrink-0 px-4 py-2">
        <SearchField
          keyword={searchKeyword}
          onChangeKeyword={(typed) => (typed === undefined ? model.handleClearKeyword() : model.onChangeKeyword(typed))}
          hintText={t("donation.search-by-target-name")}
          maxLength={100}
        />
      </div>
      <section aria-label={t("post.selected-target")} hidden={isTyping} className="shrink-0 px-4">
        <SectionHeading
          title={t("post.selected-target")}
          link={selected && t("base.unselect")}
          onTap={() => model.selectDonateTarget(undefined)}
        />
        {selected ? <DonateTargetListItemSearch data={selected} /> : <ItemSelectDonateTargetNull />}
      </section>
      <div className="shrink-0 px-4">
        <SectionHeading title={t("post.my-target")} />
      </div>
      <PagedListView
        list={model.targets}
        itemSize={136}
        canRefresh={false}
        lastWords={<div className="h-2 pb-safe" />}
        empty={
          searchKeyword.trim() ? (
            <NoDataWidget text={t("post.target-search-is-empty")} />
          ) : (
            <NoDataWidget image={noCampaignPicture} text={t("post.dont-have-any-target")} />
          )
        }
      >
        {(campaign) => (
          <div className="px-4">
            <DonateTargetListItemSearch data={campaign} onTap={select} isChosen={campaign.id === selected?.id} />
          </div>
        )}
      </PagedListView>
    </>
  );
}
