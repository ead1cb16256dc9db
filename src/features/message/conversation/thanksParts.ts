interface ThanksParts {
  readonly donor: string;
  /** What stands before the amount, and behind it. */
  readonly before: string;
  readonly amount: string;
  readonly after: string;
}

/**
 * Takes apart what the server writes for a thank-you card: "Lan đã ủng hộ 200.000 đồng cho …". The words count behind each
 * other, since they can also be part of a name. Another sentence gives nothing.
 */
export function thanksParts(content: string): ThanksParts | undefined {
  const parts = /^(.*?)(?:^|\s)(đã\s(?:.*?\s)?hộ\s)(.+?)(\scho\s.*)$/su.exec(content.normalize());
  if (!parts) return undefined;
  const [, donor = "", before = "", amount = "", after = ""] = parts;
  return { donor, before: before.replace("đ", "Đ"), amount, after };
}
