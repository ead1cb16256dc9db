/** A place's address with one blank after each comma. */
export function formatAddress<Text extends string | null | undefined>(text: Text): Text {
  const parts = text?.split(",").map((part) => part.trim());
  return (parts ? parts.join(", ") : text) as Text;
}

/** An e-mail address without its host. */
export function getFirstPartEmail(email: string): string {
  return email.split("@")[0]!;
}
