import type { ReactNode } from "react";
import nobodyPicture from "../../../assets/images/block_account.svg";
import { shortened } from "../../../core/formats/shortened.ts";
import type { UserSimple } from "../../../core/records/users.ts";
import type { PagedList } from "../../../core/state/PagedList.ts";
import { t } from "../../../core/texts.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { PagedListView } from "../../../widgets/lists/PagedListView.tsx";
import { NoDataWidget, NothingFound } from "../../../widgets/pages/NoDataWidget.tsx";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { askToUnblock } from "./askToUnblock.ts";

const LONGEST_NAME = 17;

interface Props {
  readonly list: PagedList<UserSimple>;
  readonly head?: ReactNode;
  /** Only some of them are looked for. */
  readonly isSearch?: boolean;
  readonly onUnblocked?: () => void;
}

/** People whom the user has blocked, to unblock them. */
export function BlockedPeople({ list, head, isSearch = false, onUnblocked }: Props): ReactNode {
  const unblock = async (user: UserSimple) => {
    if (await askToUnblock(user)) onUnblocked?.();
  };
  return (
    <PagedListView
      list={list}
      itemSize={60}
      head={head}
      empty={isSearch ? <NothingFound /> : <NoDataWidget image={nobodyPicture} text={t("block-list.no-one-block")} />}
    >
      {(user) => (
        <div role="group" aria-label={user.fullname} className="flex items-center gap-3 px-4 py-2">
          <CircleUserAvatar photo={user.profilePhoto} size={44} />
          <span className="min-w-0 grow">
            <Name verified={user.verified} className="text-display-small">
              {shortened(user.fullname, LONGEST_NAME)}
            </Name>
            <span className="text-headline-small block min-h-[1lh] truncate">
              {user.username && `@${user.username}`}
            </span>
          </span>
          <span className="w-24 shrink-0">
            <PrimaryButton
              text={t("block-list.unblock")}
              color="bg-fill"
              textColor="text-ink"
              padding="thumb h-8 px-2"
              fontSize={13}
              onPressed={() => void unblock(user)}
            />
          </span>
        </div>
      )}
    </PagedListView>
  );
}
