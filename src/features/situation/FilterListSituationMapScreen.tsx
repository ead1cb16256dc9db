import { useState, type ReactNode } from "react";
import IconDown from "~icons/tabler/chevron-down";
import { dayNumber, formatServerDate } from "../../core/formats/dates.ts";
import { t } from "../../core/texts.ts";
import { showErrorMessage } from "../../widgets/dialogs/messages.tsx";
import { ClearButton } from "../../widgets/fields/ClearButton.tsx";
import { MDatePickerField } from "../../widgets/fields/MDatePickerField.tsx";
import { MTextFormField } from "../../widgets/fields/MTextFormField.tsx";
import { PickerField } from "../../widgets/fields/PickerField.tsx";
import { SimpleGroupedCheckbox } from "../../widgets/fields/SimpleGroupedCheckbox.tsx";
import { FilterGroup, FilterPage } from "../../widgets/pages/FilterPage.tsx";
import { chooseAddress } from "../address/chooseAddress.tsx";
import { areaText, type ChooseAddressArgument } from "../address/records.ts";
import {
  situationCategories,
  situationCategoryName,
  type SituationCategory,
  type SituationMenu,
} from "./enumerations.ts";
import {
  openListCreatedSituationByUser,
  openResultFilterListSituation,
  openResultFilterListSituationMap,
} from "./routes.ts";

/** The first situations are from then. */
const FIRST_DAY = formatServerDate("2019-01-01");

const CATEGORIES = situationCategories.map((value) => ({ value, label: situationCategoryName[value] }));

interface Filter {
  readonly keyword: string;
  readonly area?: ChooseAddressArgument | undefined;
  readonly fromDate?: Date | undefined;
  readonly toDate?: Date | undefined;
  readonly categories: readonly SituationCategory[];
}

const NOTHING: Filter = { keyword: "", categories: [] };

interface Props {
  readonly menu: SituationMenu;
  /** Shows the result in few words, each leading to its own map. */
  readonly showOnMap?: boolean;
}

/** Narrows the situations down. What was chosen is still there when one comes back from the result. */
export default function FilterListSituationMapScreen({ menu, showOnMap = false }: Props): ReactNode {
  const [filter, setFilter] = useState(NOTHING);
  const { keyword, area, fromDate, toDate, categories } = filter;
  const change = (changes: Partial<Filter>) => setFilter((before) => ({ ...before, ...changes }));
  const [today] = useState(() => new Date());

  const chooseArea = async () => {
    const [title, hint] = [t("situation.quenara-zone"), t("situation.choose-quenara-zone")];
    const chosen = await chooseAddress({ title, hint, argument: area });
    if (chosen) change({ area: chosen });
  };

  const changeDates = (dates: Pick<Filter, "fromDate" | "toDate">) => {
    const { fromDate: from, toDate: to } = { fromDate, toDate, ...dates };
    if (from && to && dayNumber(from) > dayNumber(to)) {
      showErrorMessage(t("user-page.statement.from-date-greater-than-to-day"));
    } else {
      change(dates);
    }
  };
  const days = { firstDate: FIRST_DAY, lastDate: today, showClose: false };

  const apply = () => {
    const wanted = {
      keyword,
      categories,
      provinceId: area?.city?.id,
      districtId: area?.district?.id,
      wardId: area?.ward?.id,
      fromDate: fromDate ?? FIRST_DAY,
      toDate: toDate ?? new Date(),
    };
    if (showOnMap) void openResultFilterListSituationMap({ filter: wanted });
    else if (menu === "ALL") void openResultFilterListSituation({ filter: wanted });
    else void openListCreatedSituationByUser({ filter: wanted });
  };

  return (
    <FilterPage onReset={() => setFilter(NOTHING)} onApply={apply}>
      <FilterGroup title={t("situation.name-situation")}>
        <MTextFormField
          value={keyword}
          onChanged={(typed) => change({ keyword: typed })}
          hintText={t("situation.hint-name-situation-tf")}
          maxLength={100}
          textInputAction="done"
        />
      </FilterGroup>
      <FilterGroup title={t("situation.quenara-zone")}>
        <PickerField
          value={area && areaText(area)}
          hintText={t("situation.choose-quenara-zone")}
          onTap={() => void chooseArea()}
          suffixIcon={<IconDown className={`size-5 text-ink ${area ? "invisible" : ""}`} />}
        >
          {area && (
            <span className="absolute inset-y-0 right-0 flex w-12 items-center justify-center">
              <ClearButton onTap={() => change({ area: undefined })} />
            </span>
          )}
        </PickerField>
      </FilterGroup>
      <FilterGroup title={t("situation.quenara-created-date")}>
        <div className="flex gap-3">
          <MDatePickerField
            {...days}
            hintText={t("situation.start-filter-date-hilt")}
            value={fromDate}
            onChanged={(date) => changeDates({ fromDate: date })}
          />
          <MDatePickerField
            {...days}
            hintText={t("situation.end-filter-date-hilt")}
            value={toDate}
            onChanged={(date) => changeDates({ toDate: date })}
          />
        </div>
      </FilterGroup>
      <FilterGroup title={t("situation.type-situation")}>
        <SimpleGroupedCheckbox
          items={CATEGORIES}
          selected={categories}
          onItemSelected={(checked) => change({ categories: checked })}
        />
      </FilterGroup>
    </FilterPage>
  );
}
