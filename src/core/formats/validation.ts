type Text = string | null | undefined;

const EMAIL =
  /^(([^<>()[\]\\.,;:\s@"]+(\.[^<>()[\]\\.,;:\s@"]+)*)|(".+"))@((\[\d{1,3}\.\d{1,3}\.\d{1,3}\.\d{1,3}\])|(([a-zA-Z\-\d]+\.)+[a-zA-Z]{2,}))$/;

const VIETNAMESE_NAME = /^[a-z\d\sàáạảãâầấậẩẫăằắặẳẵèéẹẻẽêềếệểễìíịỉĩòóọỏõôồốộổỗơờớợởỡùúụủũưừứựửữỳýỵỷỹđ]+$/i;

/** The number of somebody at a place in need, which may be a landline's. */
export const regexPhoneSituation = /^\d{8,12}$/;

/** Something like a web address, anywhere in a text. */
export const regexLink = /[\w/\-?=%.]\.[\w/\-?=%.]/;

export function isValidEmail(text: string): boolean {
  return EMAIL.test(text);
}

export function isValidPassword(text: Text): boolean {
  return /^\S{8,}$/.test(text ?? "");
}

export function isValidPhone(text: string): boolean {
  return /^0\d{9}$/.test(text);
}

export function isValidUsername(text: Text): boolean {
  return /^[a-z\d]+$/.test(text ?? "");
}

export function isValidVietnameseName(text: Text): boolean {
  // Some keyboards write a letter and its marks one after the other.
  return VIETNAMESE_NAME.test((text ?? "").normalize("NFC"));
}

/** Whether somebody edited a field: an absent text and an empty one are the same. */
export function isTextChanged(before: Text, after: Text): boolean {
  return (before ?? "") !== (after ?? "");
}

/** Whether the server has what somebody typed: it may keep a text without the blanks around it, or in other letters. */
export function isSameText(typed: Text, stored: Text): boolean {
  const plain = (text: Text) => (text ?? "").normalize().replaceAll(/\s+/g, " ").trim();
  return plain(typed) === plain(stored);
}

export function isNullOrEmpty(text: Text): boolean {
  return !text?.trim();
}

export function isNumber(text: string): boolean {
  return /^[+-]?(\d+(\.\d*)?|\.\d+)(e[+-]?\d+)?$/i.test(text.trim());
}
