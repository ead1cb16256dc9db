import { useState, type ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { BackButton } from "../../../widgets/bars/BackButton.tsx";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { SimpleGroupedCheckbox } from "../../../widgets/fields/SimpleGroupedCheckbox.tsx";
import { FilterGroup } from "../../../widgets/pages/FilterPage.tsx";
import type { EventFollowedStatusFilter } from "../enumerations.ts";
import { filterTitle, type FollowedFilters } from "./followedFilter.ts";

const itemOf = (value: EventFollowedStatusFilter) => ({ value, label: filterTitle(value) });

/** Which of the events that one has answered to show. The arrow back applies the choice. */
export default function FilterEventScreen({ preselected }: { readonly preselected: FollowedFilters }): ReactNode {
  const route = useRoute<FollowedFilters>();
  const [selected, setSelected] = useState(preselected);
  const choice = { selected, onItemSelected: setSelected };
  return (
    <>
      <MAppBar
        title={t("event.filter-event")}
        centerTitle
        backButton={<BackButton onTap={() => route.close(selected)} />}
      />
      <div className="min-h-0 grow overflow-y-auto px-4 pb-safe">
        <FilterGroup title={t("event.event-status")}>
          <SimpleGroupedCheckbox items={[itemOf("HAPPENING"), itemOf("UPCOMING")]} {...choice} />
        </FilterGroup>
        <FilterGroup title={t("event.action")}>
          <SimpleGroupedCheckbox items={[itemOf("FOLLOW"), itemOf("WILL_PARTICIPATE")]} {...choice} />
        </FilterGroup>
      </div>
    </>
  );
}
