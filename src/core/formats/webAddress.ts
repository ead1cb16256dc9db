/** Reads any address, of whatever scheme. Older phones' web views have neither `URL.parse` nor `URL.canParse`. */
export function parseAddress(text: string): URL | undefined {
  try {
    return new URL(text);
  } catch {
    return undefined;
  }
}

/**
 * The web address that a text from outside means: a bare domain counts as https. Anything that is no page of the web
 * ("javascript:", "intent:", "file:" …) is none.
 */
export function webAddress(text: string | null | undefined): URL | undefined {
  const written = text?.trim() ?? "";
  if (/^https?:\/\//i.test(written)) return parseAddress(written);
  // What stands before a colon and a number is a host, not a scheme.
  if (/^[a-z][a-z\d+.-]*:(?!\d)/i.test(written)) return undefined;
  const url = parseAddress(`https://${written.replace(/^\/\//, "")}`);
  return url?.hostname.includes(".") ? url : undefined;
}

/** A whole address of a link as people type it: without "https://", or as "Https://", which not every server knows. */
export function withScheme(link: string): string {
  const written = link.trim(); // what is pasted often has a blank beside it
  const [scheme] = /^https?:\/\//i.exec(written) ?? [""];
  return written && (scheme.toLowerCase() || "https://") + written.slice(scheme.length);
}

/** The address lies on the domain itself or on a part of it; one that only contains its name doesn't. */
export function isOnDomain(url: URL, domain: string): boolean {
  return url.hostname === domain || url.hostname.endsWith(`.${domain}`);
}
