import type { ReactNode } from "react";
import { shortened } from "../../../core/formats/shortened.ts";
import type { PopularUserInfo } from "../../../core/records/users.ts";
import { t } from "../../../core/texts.ts";
import { PushRow } from "../../../widgets/lists/PushRow.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { openUserPage, openAccountBlock } from "../../userPage/routes.ts";
import { openAllPopularUser } from "../routes.ts";
import { UserPortrait } from "./UserPortrait.tsx";

/** With so many of them there are more to see. */
const MANY = 20;

const IN_SIGHT = 7;

/** Keeps the place of those that are on their way. */
const awaited = Array.from({ length: IN_SIGHT }, (_, index) => (
  <div key={index} inert>
    <UserPortrait photo={undefined} size={60} name="" shownName={"\u00a0"} onTap={() => {}} />
  </div>
));

interface Props {
  /** Nothing while they are on their way. */
  readonly users: readonly PopularUserInfo[] | undefined;
}

/** The accounts that most people follow, in a strip to push along. */
export function PopularUser({ users }: Props): ReactNode {
  return (
    // The smallest phones have no other place for the button to the operator.
    <section className="border-b border-divider pb-6 max-[340px]:pb-15">
      <div className="px-4">
        <SectionHeading
          title={t("home.popular-user")}
          link={users && users.length >= MANY ? t("home.ranking") : undefined}
          onTap={() => void openAllPopularUser()}
        />
      </div>
      <PushRow inSight={IN_SIGHT} className="scroll-px-1.5 px-1.5">
        {users?.map((user) => (
          <UserPortrait
            key={user.id}
            photo={user.profilePhoto}
            size={60}
            name={user.fullname}
            shownName={shortened(user.fullname, 10, 8)}
            onTap={() =>
              user.blocked
                ? openAccountBlock({ backToMainMenu: true })
                : openUserPage({ userId: user.id, backToMainMenu: true })
            }
          />
        )) ?? awaited}
      </PushRow>
    </section>
  );
}
