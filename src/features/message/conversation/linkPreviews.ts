import { useEffect, useState } from "react";
import { log } from "../../../core/log.ts";
import { NetworkException } from "../../../core/server/failures.ts";
import { whenSessionChanges } from "../../../core/server/session.ts";
import { parseText } from "../../../widgets/texts/parseText.ts";
import { PostClient, type LinkMetadata } from "../../feed/PostClient.ts";

/** The preview of the first link in a text that has one. */
export interface MessageLinkMetaData extends LinkMetadata {
  /** What a tap on it opens. */
  readonly launchAbleLink: string;
}

/** Each link is asked for once, also a dead one. */
const asked = new Map<string, Promise<LinkMetadata | undefined>>();
whenSessionChanges(() => asked.clear());

async function ask(link: string): Promise<LinkMetadata | undefined> {
  try {
    return await PostClient.getLinkMetadata(link);
  } catch (failure) {
    log("No preview of a link", failure);
    if (failure instanceof NetworkException) asked.delete(link); // there may be one once the network is back
    return undefined;
  }
}

async function previewOf(text: string): Promise<MessageLinkMetaData | undefined> {
  for (const { target } of parseText(text)) {
    if (!target) continue;
    const preview = asked.get(target) ?? ask(target);
    asked.set(target, preview);
    const found = await preview;
    if (found) return { ...found, launchAbleLink: target };
  }
  return undefined;
}

/** Nothing until it has arrived. A text without links has none. */
export function useLinkPreview(text: string): MessageLinkMetaData | undefined {
  const [preview, setPreview] = useState<MessageLinkMetaData>();
  useEffect(() => {
    let isShown = true;
    if (/https?:/i.test(text)) void previewOf(text).then((found) => isShown && found && setPreview(found));
    return () => {
      isShown = false;
    };
  }, [text]);
  return preview;
}
