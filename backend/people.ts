import { photo, type PhotoRecord } from "./records/photo.ts";

/** Outside services that people sign in with. */
export const PROVIDERS = ["FACEBOOK", "ZALO", "APPLE", "TAVREK"] as const;
export type Provider = (typeof PROVIDERS)[number];

/** Their pages elsewhere. What others see of somebody names them with "Url" behind. */
export const NETWORKS = ["facebook", "youtube", "tiktok"] as const;

/** What people say about themselves, besides their name. */
export const DETAILS = [
  "gender",
  "dateOfBirth",
  "address",
  "representative",
  "fieldOfActivity",
  "contactEmail",
  "website",
  ...NETWORKS,
] as const;
export type Detail = (typeof DETAILS)[number];

/** A drawn portrait, one of the service's stock pictures, or an uploaded one. */
export type Picture = "drawn" | "default" | PhotoRecord;

/** An account as the server knows it. */
export interface Person {
  readonly id: string;
  username: string;
  fullname: string;
  email: string | null;
  /** Without one there is no sign-in by e-mail. */
  password: string | null;
  /** The linked providers, with the name under which each knows the person. */
  logins: Partial<Record<Provider, string>>;
  status: "active" | "locked" | "deleted";
  phone: string | null;
  verified: boolean;
  /** 2 is an organisation. */
  userType: 1 | 2;
  redCrossLevel: number | null;
  features: string[];
  bankAccounts: BankAccount[];
  enableDonate: boolean;
  biography: string | null;
  details: Partial<Record<Detail, string | null>>;
  profilePhoto: Picture;
  bannerPhoto: Picture;
  /** Times that somebody liked their page. */
  likes: number;
  /** When they last chose another user name. */
  renamed?: number;
  /** They have shared their page in the feed. */
  sharedPage?: boolean;
  /** The service has a frame for their portrait. */
  hasFrame?: boolean;
  showFrame?: boolean;
  autoOffDonateTarget?: boolean;
  autoMapTransactionDonateTarget?: boolean;
  /** What tells them from others, for whoever chooses somebody to sign in as. */
  readonly about?: string;
}

export interface BankAccount {
  readonly id: string;
  readonly bankCode: string;
  readonly bankName: string;
  readonly accountNo: string;
  readonly accountName: string;
  readonly accountBalance: number;
  readonly supportTransactionHistory: boolean;
  readonly defaultAccount: boolean;
  readonly bankPhoto?: string;
}

const PASSWORD = "matkhau123";

function account(id: string, accountName: string): BankAccount {
  return {
    id: `account-${id}`,
    bankCode: "TVK",
    bankName: "Ngân hàng Tavrek",
    accountNo: `0700${id.padStart(6, "3")}`,
    accountName,
    accountBalance: 125_400_000,
    supportTransactionHistory: true,
    defaultAccount: true,
    bankPhoto: photo("bank-Tavrek", 200, 200).large.url,
  };
}

export function person(id: string, username: string, fullname: string, more: Partial<Person> = {}): Person {
  return {
    id,
    username,
    fullname,
    email: null,
    password: null,
    logins: {},
    status: "active",
    phone: null,
    verified: false,
    userType: 1,
    redCrossLevel: null,
    features: [],
    bankAccounts: [],
    enableDonate: false,
    biography: null,
    details: {},
    profilePhoto: "drawn",
    bannerPhoto: "drawn",
    likes: 0,
    ...more,
  };
}

/** Somebody who signs in by e-mail. */
function member(id: string, username: string, fullname: string, more: Partial<Person>): Person {
  return person(id, username, fullname, { email: `${username}@example.com`, password: PASSWORD, ...more });
}

/** The people that one can sign in as. */
export function people(): Person[] {
  return [
    member("1", "lan", "Nguyễn Thị Lan", { about: "a private person" }),
    member("2", "quan", "Trần Minh Quân", {
      about: "verified, with a bank account and every way to sign in",
      verified: true,
      logins: { FACEBOOK: "quan", ZALO: "quan", APPLE: "quan", TAVREK: "quan" },
      bankAccounts: [account("2", "TRAN MINH QUAN")],
      enableDonate: true,
      hasFrame: true,
      biography: "Kỹ sư xây dựng, cuối tuần đi sửa trường học vùng cao. Mỗi chuyến đi đều có ảnh và hóa đơn.",
      details: { facebook: "https://example.org/tranminhquan", contactEmail: "quan@example.com", gender: "MALE" },
      likes: 318,
    }),
    member("3", "nangam", "Quỹ Nắng Ấm Vùng Cao", {
      about: "an organisation with a humanitarian level and thousands of followers",
      verified: true,
      userType: 2,
      redCrossLevel: 1,
      bankAccounts: [account("3", "QUY NANG AM VUNG CAO")],
      enableDonate: true,
      biography: "Áo ấm, sách vở và bữa cơm có thịt cho trẻ em vùng cao từ năm 2012.",
      details: {
        website: "https://example.org/nangam",
        youtube: "https://example.org/nangam/video",
        contactEmail: "nangam@example.com",
        representative: "Lò Thị Mai",
        fieldOfActivity: "Giáo dục và trẻ em",
        address: "Số 12 đường Điện Biên, thành phố Lai Châu",
      },
      phone: "0912345678",
      likes: 15_204,
    }),
    member("4", "ha", "Phạm Thu Hà", {
      about: "manages urgent campaigns",
      verified: true,
      features: ["MANAGE_URGENT_DONATE_TARGET"],
      likes: 42,
    }),
    member("5", "khoa", "Lê Đăng Khoa", {
      about: "locked by the operator",
      status: "locked",
      logins: { FACEBOOK: "khoa", ZALO: "khoa", APPLE: "khoa", TAVREK: "khoa" },
    }),
    member("6", "thuy", "Đỗ Bích Thủy", { about: "has deleted the account", status: "deleted" }),
    member("7", "mamnon", "Nhóm Mầm Non Bản Xa", {
      about: "an organisation that isn't verified, with a new user name",
      userType: 2,
      renamed: Date.now(),
    }),
    member("8", "hoa", "Vũ Thị Hoa", {
      about: "verified, with a short account number, no frame and many blocked accounts",
      verified: true,
      bankAccounts: [{ ...account("8", "VU THI HOA"), accountNo: "1234" }],
      enableDonate: true,
    }),
  ];
}
