import { logError } from "../../../core/log.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { BusinessException, NetworkException } from "../../../core/server/failures.ts";
import { t } from "../../../core/texts.ts";
import { answerFailure, answerFailureOf } from "../../../widgets/dialogs/attempt.ts";
import { showErrorMessage, showToastErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import type { MediaSessionType } from "../enumerations.ts";
import { MediaClient } from "../MediaClient.ts";
import { soundPhoto } from "../pictures/pictures.ts";
import { keepSent } from "./sentFiles.ts";

interface Way {
  readonly type: MediaSessionType;
  /** `chosen` is the file as its sender knows it. */
  readonly send: (sessionId: string, file: File, chosen: File) => Promise<string | undefined>;
  readonly complete?: (sessionId: string) => Promise<void>;
}

/** A file as the server takes it. Nothing when it can't be read, or is gone from the device. */
async function readable(file: File): Promise<File | undefined> {
  try {
    return await soundPhoto(file);
  } catch (failure) {
    if (failure instanceof NetworkException) throw failure; // what reads it is still to be loaded
    logError("A photo is left out", failure);
    return undefined;
  }
}

/**
 * Sends files one after the other, in a session of their own. Gives its id, or nothing once the user knows why. Files
 * that can't be read are left out.
 */
async function sendAll(
  files: readonly File[],
  { type, send, complete = MediaClient.completeUploadMedia }: Way,
): Promise<string | undefined> {
  try {
    const sessionId = await MediaClient.initMediaUpload(type);
    let leftOut = 0;
    for (const chosen of files) {
      const file = await readable(chosen);
      if (file) keepSent(chosen, await send(sessionId, file, chosen));
      else leftOut++;
    }
    const isEmpty = leftOut > 0 && leftOut === files.length;
    if (!isEmpty) await complete(sessionId);
    // A toast stays when who asked for the upload tells of its success.
    if (leftOut > 0) showToastErrorMessage(t("error.invalid-image"));
    return isEmpty ? undefined : sessionId;
  } catch (failure) {
    if (!(failure instanceof BusinessException)) throw failure;
    const isOversize = failure.errorCode === "file-size-limit-exceeded";
    await answerFailure(failure, () =>
      showErrorMessage(t(isOversize ? "error.oversize-image" : "error.invalid-image")),
    );
    return undefined;
  }
}

async function toldFailure(sending: Promise<string | undefined>): Promise<string | undefined> {
  const { topPage } = navigator;
  try {
    return await sending;
  } catch (failure) {
    await answerFailureOf(topPage, failure);
    return undefined;
  }
}

type Captions = ReadonlyMap<File, string | undefined>;

/** As `uploadMedia`, for who tells it when the network or the server fails, and can try again. */
export const sendMedia = (files: readonly File[], type: MediaSessionType, captions?: Captions) =>
  sendAll(files, {
    type,
    send: (sessionId, file, chosen) => MediaClient.uploadMedia(sessionId, file, captions?.get(chosen)),
  });

/**
 * Sends the photos of a post or campaign, which then names the session. Gives its id, or nothing once the user has been
 * told why. Trying again sends everything anew.
 */
export const uploadMedia = (files: readonly File[], type: MediaSessionType, captions?: Captions) =>
  toldFailure(sendMedia(files, type, captions));

/** The same for the photos of a report on spendings. */
export const uploadMediaGeneral = (files: readonly File[]) =>
  toldFailure(
    sendAll(files, { type: "POST", send: (sessionId, file) => MediaClient.uploadMediaGeneral(sessionId, file) }),
  );

/**
 * The same for what people show the developers of the app, by the names of their files, for who tells it when the network
 * or the server fails.
 */
export const sendFeedbackPictures = (files: readonly File[]) =>
  sendAll(files, {
    type: "POST",
    send: (sessionId, file, { name }) => MediaClient.uploadMediaGeneral(sessionId, file, name),
  });

/** The same for the photos of a place in need. */
export const uploadMediaFile = (files: readonly File[]) =>
  toldFailure(
    sendAll(files, {
      type: "POST",
      send: MediaClient.uploadMediaFile,
      complete: MediaClient.completeUploadMediaFile,
    }),
  );
