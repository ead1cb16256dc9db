import type { ReactNode } from "react";
import { useViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { ItemFollowUser } from "../../profile/cards/ItemFollowUser.tsx";
import { interestedNtfSc } from "../../profile/people/followLists.ts";
import { openInterestedUser } from "../../profile/routes.ts";

/** Two accounts that the user may want to follow, and the way to more. Without any, what is given instead. */
export function ListInterestedUserWidget({ otherwise }: { otherwise?: ReactNode }): ReactNode {
  const { items: users, failure } = useViewState(useViewModel(interestedNtfSc), (state) => state);
  if (users ? users.length === 0 : failure !== undefined) return otherwise;
  return (
    // Its place is kept, so that nothing moves under the eyes when they arrive.
    <section className={`px-4 ${users ? "" : "min-h-44"}`}>
      <SectionHeading
        title={t("notification.people-may-you-care")}
        link={t("base.show-all")}
        onTap={() => void openInterestedUser()}
      />
      <div className="-my-2">
        {users?.map((user) => (
          <ItemFollowUser key={user.id} user={user} />
        ))}
      </div>
    </section>
  );
}
