import type { Person } from "./people.ts";

/** A picture in three sizes, drawn on request by /server/pictures. */
export function photo(name: string, width = 600, height = 600) {
  const size = (scale: number) => {
    const dimension = { width: Math.round(width * scale), height: Math.round(height * scale) };
    return {
      url: `/server/pictures/${encodeURIComponent(name)}/${dimension.width}x${dimension.height}.svg`,
      dimension,
    };
  };
  return { small: size(0.25), medium: size(0.5), large: size(1) };
}

export function avatar(person: Person) {
  return photo(`avatar-${person.id}-${person.fullname}`, 400, 400);
}

/** The signed-in user's own profile. */
export function profileRecord(person: Person) {
  return {
    id: person.id,
    fullname: person.fullname,
    phone: person.phone,
    email: person.email,
    profilePhoto: avatar(person),
    bannerPhoto: photo(`banner-${person.id}`, 1200, 600),
    username: person.username,
    authenticationMethods: person.password ? ["EMAIL"] : [],
    verified: person.verified,
    bankAccounts: person.bankAccounts,
    defaultBankAccount: person.bankAccounts.find((account) => account.defaultAccount) ?? null,
    enableDonate: person.enableDonate,
    defaultProfilePhoto: false,
    defaultBannerPhoto: false,
    autoOffDonateTarget: false,
    permalink: `/user/${person.username}`,
    showFrame: false,
    redCrossLevel: person.redCrossLevel,
    userType: person.userType,
    features: person.features,
  };
}
