import { useState, type ReactNode } from "react";
import { shortened } from "../../core/formats/shortened.ts";
import type { UserSimple } from "../../core/records/users.ts";
import type { PagedList } from "../../core/state/PagedList.ts";
import { toggled } from "../../core/state/toggled.ts";
import { useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { CheckBox } from "../../widgets/fields/CheckBox.tsx";
import { SearchField } from "../../widgets/fields/SearchField.tsx";
import { PagedListView } from "../../widgets/lists/PagedListView.tsx";
import { NoDataWidget } from "../../widgets/pages/NoDataWidget.tsx";
import { CircleUserAvatar } from "../../widgets/pictures/CircleUserAvatar.tsx";
import { ChoiceSheet } from "../../widgets/sheets/ChoiceSheet.tsx";
import { Name } from "../../widgets/texts/Name.tsx";

export interface FilterChoice {
  /** The accounts to choose from, as the screen has loaded and searched them. */
  readonly accounts: PagedList<UserSimple>;
  /** The ids that are applied. */
  readonly selectedIds: readonly string[];
  readonly onConfirm: (ids: readonly string[]) => void;
  readonly onReset: () => void;
  /** Gets the text after every change. */
  readonly onSearch: (text: string) => void;
}

/** Followed accounts with check boxes. */
export function FilterBottomSheet({ accounts, selectedIds, onConfirm, onReset, onSearch }: FilterChoice): ReactNode {
  const [chosen, choose] = useState(selectedIds);
  const [text, setText] = useState("");
  const isEmpty = useViewState(accounts, (state) => state.items?.length === 0);
  const [hasAccounts] = useState(!isEmpty);
  const foundNothing = text !== "" && isEmpty;

  const search = (changed: string) => {
    setText(changed);
    onSearch(changed);
  };

  return (
    <ChoiceSheet
      title={t("search.following")}
      onConfirm={foundNothing ? undefined : () => onConfirm(chosen)}
      onReset={onReset}
      className={hasAccounts ? "h-125" : ""}
    >
      {hasAccounts && (
        <div className="my-3 shrink-0">
          <SearchField
            keyword={text}
            onChangeKeyword={(changed = "") => search(changed)}
            hintText={t("search.hint-text-search")}
          />
        </div>
      )}
      <PagedListView
        list={accounts}
        itemSize={73}
        canRefresh={false}
        className="min-h-0 grow"
        empty={
          foundNothing ? (
            <NoDataWidget text={t("base.empty-list-bank")} />
          ) : (
            <p className="text-headline-medium py-4 text-center">{t("search.no-following")}</p>
          )
        }
      >
        {(user, index, items) => (
          <AccountRow
            user={user}
            value={chosen.includes(user.id)}
            showDivider={index < items.length - 1}
            onToggle={() => choose(toggled(chosen, user.id))}
          />
        )}
      </PagedListView>
    </ChoiceSheet>
  );
}

const LONGEST_NAME = 20;

function AccountRow({
  user,
  value,
  showDivider,
  onToggle,
}: {
  user: UserSimple;
  value: boolean;
  showDivider: boolean;
  onToggle: () => void;
}): ReactNode {
  return (
    <label className={`flex items-center gap-3 px-1 py-3 ${showDivider ? "border-b border-divider" : ""}`}>
      <CircleUserAvatar photo={user.profilePhoto} size={48} ringWidth={1.5} gap={2} />
      <span className="min-w-0 grow">
        <Name verified={user.verified} className="text-display-medium text-13">
          {shortened(user.fullname, LONGEST_NAME)}
        </Name>
        {user.username && (
          <span className="text-headline-small block truncate">@{shortened(user.username, LONGEST_NAME)}</span>
        )}
      </span>
      <CheckBox value={value} onChanged={onToggle} />
    </label>
  );
}
