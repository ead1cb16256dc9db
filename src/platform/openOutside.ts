/** Whether something on the device takes such an address. A browser doesn't tell, so it counts as able. */
export async function canOpen(_url: string): Promise<boolean> {
  return true;
}

/**
 * Opens an address outside the app: a page in the browser or its own app, "tel:" in the dialler, "mailto:" in the
 * mail app. The phone's shell hands every address that isn't the app's own to the system.
 */
export async function openOutside(url: string): Promise<void> {
  const link = document.createElement("a");
  link.href = url;
  link.target = "_blank";
  link.rel = "noopener";
  link.click();
}
