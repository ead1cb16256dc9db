/** An account as the server knows it. */
export interface Person {
  readonly id: string;
  username: string;
  fullname: string;
  email: string | null;
  password: string | null;
  phone: string | null;
  verified: boolean;
  /** 2 is an organisation. */
  userType: 1 | 2;
  redCrossLevel: number | null;
  features: string[];
  bankAccounts: BankAccount[];
  enableDonate: boolean;
  biography: string | null;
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
  };
}

function person(id: string, username: string, fullname: string, more: Partial<Person>): Person {
  return {
    id,
    username,
    fullname,
    email: `${username}@example.com`,
    password: PASSWORD,
    phone: null,
    verified: false,
    userType: 1,
    redCrossLevel: null,
    features: [],
    bankAccounts: [],
    enableDonate: false,
    biography: null,
    ...more,
  };
}

/** The people that one can sign in as come first. */
export function people(): Person[] {
  return [
    person("1", "lan", "Nguyễn Thị Lan", { about: "a private person" }),
    person("2", "quan", "Trần Minh Quân", {
      about: "verified, with a bank account",
      verified: true,
      bankAccounts: [account("2", "TRAN MINH QUAN")],
      enableDonate: true,
    }),
    person("3", "nangam", "Quỹ Nắng Ấm Vùng Cao", {
      about: "an organisation with a humanitarian level",
      verified: true,
      userType: 2,
      redCrossLevel: 1,
      bankAccounts: [account("3", "QUY NANG AM VUNG CAO")],
      enableDonate: true,
    }),
    person("4", "ha", "Phạm Thu Hà", {
      about: "manages urgent campaigns",
      verified: true,
      features: ["MANAGE_URGENT_DONATE_TARGET"],
    }),
  ];
}
