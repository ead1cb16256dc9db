import type { ReactNode } from "react";
import type { UserSimple } from "../../../core/records/users.ts";
import type { PagedList } from "../../../core/state/PagedList.ts";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { ItemFollowUser } from "../cards/ItemFollowUser.tsx";

interface Props<Cursor> {
  readonly list: PagedList<UserSimple, Cursor>;
  readonly empty: ReactNode;
  readonly showMessage?: boolean;
}

/** People to follow or to unfollow. */
export function PeopleList<Cursor>({ list, empty, showMessage = false }: Props<Cursor>): ReactNode {
  return (
    <PagedListView list={list} itemSize={60} empty={empty}>
      {(user, index) => (
        <div className={index === 0 ? "px-4 pt-1" : "px-4"}>
          <ItemFollowUser user={user} showMessage={showMessage} />
        </div>
      )}
    </PagedListView>
  );
}
