/** A phone number in groups, easier to read: 090-1234-567. */
export function formatPhoneNumber(text: string | null | undefined): string {
  return (text ?? "").replace(/(\d{3})(\d{4})(\d+)/g, "$1-$2-$3");
}

/** A phone number as strangers see it: 090**. */
export function hidePhone(phone: string): string {
  return phone.slice(0, 3).padEnd(5, "*");
}
