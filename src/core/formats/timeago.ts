/** How a language tells how long ago something was; {} is the number. */
export interface LookupMessages {
  readonly suffixAgo: string;
  readonly lessThanOneMinute: string;
  readonly aboutAMinute: string;
  readonly minutes: string;
  readonly aboutAnHour: string;
  readonly hours: string;
  readonly aDay: string;
  readonly days: string;
  readonly aboutAMonth: string;
  readonly months: string;
  readonly aboutAYear: string;
  readonly years: string;
}

const english: LookupMessages = {
  suffixAgo: "ago",
  lessThanOneMinute: "a moment",
  aboutAMinute: "a minute",
  minutes: "{} minutes",
  aboutAnHour: "about an hour",
  hours: "{} hours",
  aDay: "a day",
  days: "{} days",
  aboutAMonth: "about a month",
  months: "{} months",
  aboutAYear: "about a year",
  years: "{} years",
};

const shortEnglish: LookupMessages = {
  suffixAgo: "",
  lessThanOneMinute: "now",
  aboutAMinute: "1m",
  minutes: "{}m",
  aboutAnHour: "~1h",
  hours: "{}h",
  aDay: "~1d",
  days: "{}d",
  aboutAMonth: "~1mo",
  months: "{}mo",
  aboutAYear: "~1y",
  years: "{}y",
};

const vietnamese: LookupMessages = {
  suffixAgo: "trước",
  lessThanOneMinute: "Vừa xong",
  aboutAMinute: "khoảng 1 phút",
  minutes: "{} phút",
  aboutAnHour: "khoảng 1 tiếng",
  hours: "{} tiếng",
  aDay: "1 ngày",
  days: "{} ngày",
  aboutAMonth: "khoảng 1 tháng",
  months: "{} tháng",
  aboutAYear: "khoảng 1 năm",
  years: "{} năm",
};

const shortVietnamese: LookupMessages = {
  suffixAgo: "",
  lessThanOneMinute: "bây giờ",
  aboutAMinute: "1 ph",
  minutes: "{} ph",
  aboutAnHour: "~1 h",
  hours: "{} h",
  aDay: "~1 ngày",
  days: "{} ngày",
  aboutAMonth: "~1 tháng",
  months: "{} tháng",
  aboutAYear: "~1 năm",
  years: "{} năm",
};

/** Beside a chat's messages there is no room for "ago". */
const vietnameseForMessages: LookupMessages = {
  ...vietnamese,
  suffixAgo: "",
  aboutAMinute: "1 phút",
  aboutAnHour: "1 tiếng",
  aboutAMonth: "1 tháng",
  aboutAYear: "1 năm",
};

const locales = {
  en: english,
  en_short: shortEnglish,
  vi: vietnamese,
  vi_short: shortVietnamese,
  vi_short_for_message: vietnameseForMessages,
};

function messageFor(seconds: number): [message: keyof LookupMessages, amount: number] {
  const minutes = seconds / 60;
  const hours = minutes / 60;
  const days = hours / 24;
  if (seconds < 45) return ["lessThanOneMinute", seconds];
  if (seconds < 90) return ["aboutAMinute", minutes];
  if (minutes < 45) return ["minutes", minutes];
  if (minutes < 90) return ["aboutAnHour", minutes];
  if (hours < 24) return ["hours", hours];
  if (hours < 48) return ["aDay", hours];
  if (days < 30) return ["days", days];
  if (days < 60) return ["aboutAMonth", days];
  if (days < 365) return ["months", days / 30];
  if (days < 2 * 365) return ["aboutAYear", days / 30];
  return ["years", days / 365];
}

/** How long ago something was. The app tells it in Vietnamese, whatever its language. */
export function format(date: Date, locale: keyof typeof locales = "vi"): string {
  const messages = locales[locale];
  const [message, amount] = messageFor((Date.now() - date.getTime()) / 1000);
  const text = messages[message].replace("{}", String(Math.round(amount)));
  return message === "lessThanOneMinute" || !messages.suffixAgo ? text : `${text} ${messages.suffixAgo}`;
}
