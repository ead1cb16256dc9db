import type { ReactNode } from "react";
import IconQuote from "~icons/tabler/quote-filled";
import { accountType } from "../../../core/enumerations.ts";
import { formatCount } from "../../../core/formats/numbers.ts";
import type { UserFullProfile } from "../../../core/records/users.ts";
import { t } from "../../../core/texts.ts";
import { Name } from "../../../widgets/texts/Name.tsx";
import { DonatorListWidget } from "../../donation/cards/DonatorListWidget.tsx";
import { openMyDonateList, openUserDonateList } from "../../donation/routes.ts";
import { BannerAndAvatar } from "./BannerAndAvatar.tsx";
import { ContactLinks } from "./ContactLinks.tsx";
import { OwnActions } from "./OwnActions.tsx";
import { VisitorActions } from "./VisitorActions.tsx";

interface Props {
  readonly profile: UserFullProfile;
  readonly isMyPage: boolean;
}

function Names({ profile }: { profile: UserFullProfile }): ReactNode {
  const { fullname, username, verified } = profile;
  return (
    <div className="mt-5 px-4 text-center wrap-anywhere">
      <h1 className="text-display-small text-18 leading-normal">
        <Name lines={2} verified={verified}>
          {fullname}
        </Name>
      </h1>
      <p className="text-headline-medium">@{username}</p>
      {accountType(profile) === "ORG" && (
        <p className="mt-2 inline-block rounded-2xl bg-primary/30 px-3 py-1 text-12 font-medium text-primary">
          {t("base.org")}
        </p>
      )}
    </div>
  );
}

function Biography({ text }: { text: string }): ReactNode {
  return (
    <>
      <div className="mt-1.5 flex items-center justify-center gap-4 text-primary">
        <hr className="w-15 border-divider" />
        <IconQuote className="size-6" />
        <hr className="w-15 border-divider" />
      </div>
      <p className="text-headline-medium mt-1.5 px-6 text-center whitespace-pre-line wrap-anywhere">{text}</p>
    </>
  );
}

function Statistics({ profile }: { profile: UserFullProfile }): ReactNode {
  const { nbFollower, nbLike, enableDonate } = profile;
  const nbDonation = profile.nbDonation ?? 0;
  const nbPost = profile.nbPost ?? 0;
  const columns = [
    { count: nbFollower, label: t("user-page.nb-follower", nbFollower) },
    { count: nbLike, label: t("user-page.nb-like", nbLike) },
    enableDonate
      ? { count: nbDonation, label: t("user-page.nb-donation", nbDonation) }
      : { count: nbPost, label: t("user-page.nb-post", nbPost) },
  ];
  return (
    <dl className="mx-4 mt-6 grid grid-cols-3 divide-x divide-divider text-center">
      {columns.map(({ count, label }) => (
        <div key={label} className="flex min-w-0 flex-col-reverse justify-end gap-1 px-2">
          <dt className="text-headline-small">{label}</dt>
          <dd className="text-display-small text-15">{formatCount(count)}</dd>
        </div>
      ))}
    </dl>
  );
}

/** Who somebody is, how to reach them, and what others think of them. */
export function UserFullProfileWidget({ profile, isMyPage }: Props): ReactNode {
  const { id, biography, recentDonators, enableDonate } = profile;
  return (
    <header className="shrink-0 border-b-8 border-fill pb-6">
      <BannerAndAvatar profile={profile} isMyPage={isMyPage} />
      <Names profile={profile} />
      <div className="mt-2.5">
        <ContactLinks profile={profile} />
      </div>
      {biography && <Biography text={biography} />}
      <div className="mt-6 flex gap-2 px-4">
        {isMyPage ? <OwnActions profile={profile} /> : <VisitorActions profile={profile} />}
      </div>
      <Statistics profile={profile} />
      {enableDonate && recentDonators && recentDonators.length > 0 && (
        <div className="mt-6 px-4">
          <DonatorListWidget
            donators={recentDonators}
            nbDonator={profile.nbDonator}
            onTap={() => void (isMyPage ? openMyDonateList : openUserDonateList)({ userId: id })}
          />
        </div>
      )}
    </header>
  );
}
