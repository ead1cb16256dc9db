/** Grave, acute, tilde, hook, dot below, circumflex, breve and horn: the marks that Vietnamese letters carry. */
const VIETNAMESE_MARKS = /[\u0300\u0301\u0303\u0309\u0323\u0302\u0306\u031B]/g;

/** Đà Nẵng as Da Nang, however its letters are composed. */
export function removeAccents(text: string): string {
  return text.normalize("NFD").replace(VIETNAMESE_MARKS, "").normalize("NFC").replaceAll("đ", "d").replaceAll("Đ", "D");
}

const searchable = (text: string) => removeAccents(text).toLowerCase();

/** Whether a text holds what somebody looks for, typed with or without marks and capitals. */
export function matchesSearch(text: string | null | undefined, keyword: string): boolean {
  return searchable(text ?? "").includes(searchable(keyword.trim()));
}
