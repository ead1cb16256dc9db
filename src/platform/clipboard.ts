/** The older way, for pages that came over an unencrypted connection, as when a phone tries a developer's app. */
function copySelected(text: string): void {
  const field = document.createElement("textarea");
  field.value = text;
  field.style.cssText = "position: absolute; opacity: 0";
  document.body.append(field);
  field.select();
  const copied = document.execCommand("copy");
  field.remove();
  if (!copied) throw new Error("The clipboard can't be written");
}

/** Puts a text on the clipboard. Works only right after a tap. */
export async function copyText(text: string): Promise<void> {
  try {
    await navigator.clipboard.writeText(text);
  } catch {
    copySelected(text);
  }
}
