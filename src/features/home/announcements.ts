import { webAddress } from "../../core/formats/webAddress.ts";
import { logError } from "../../core/log.ts";
import { MAIN_MENU } from "../../core/navigation/mainMenu.ts";
import { navigator } from "../../core/navigation/navigator.ts";
import { preference } from "../../core/preferences.ts";
import type { Popup, Version } from "../../core/records/config.ts";
import { configViewModelProvider } from "../../core/records/ConfigViewModel.ts";
import * as s from "../../core/schema.ts";
import { settings } from "../../core/settings.ts";
import { withTexts } from "../../core/texts.ts";
import { storeAddress } from "../../platform/appStore.ts";
import { openOutside } from "../../platform/openOutside.ts";
import { handleTapLink } from "../../widgets/handleTapLink.ts";
import { openDonateTargetDetail } from "../campaign/routes.ts";

/** The build whose release notes have had their turn. */
const releaseVersionPopup = preference("ReleaseVersionPopup", s.int);
/** Which build the user didn't want to update, and when they said so. */
const userDisableVisibleVersionPopup = preference(
  "UserDisableVisibleVersionPopup",
  s.object({ version: s.int, disableTime: s.int }),
);
/** The last pop-up that the user followed. */
const userClickPopup = preference("UserClickPopup", s.string);

const PUT_OFF_FOR = 7 * 24 * 60 * 60 * 1000;

const loadDialogs = () => withTexts(() => import("./announcementDialogs.tsx"));

function isNewVersionDue({ versionCode }: Version): boolean {
  const build = settings.appBuildVersion;
  if (build >= versionCode) return false;
  const putOff = userDisableVisibleVersionPopup.get();
  if (!putOff || putOff.version < build) return true;
  return putOff.version === build && Date.now() - PUT_OFF_FOR >= putOff.disableTime;
}

/** Release notes are due once for each build, whether or not there is a chance to show them. */
function takeReleaseNotes({ versionCode }: Version): boolean {
  const build = settings.appBuildVersion;
  const last = releaseVersionPopup.get();
  if (build !== versionCode || (last !== undefined && build <= last)) return false;
  releaseVersionPopup.set(build);
  return true;
}

async function openAddress(address: string | null | undefined): Promise<void> {
  const url = webAddress(address)?.href ?? address;
  if (url) await openOutside(url);
}

const urls = (photos: readonly { readonly url: string }[] | null | undefined) => (photos ?? []).map(({ url }) => url);

/** Follows the answer to a new version. A forced one stays on the screen. */
function onUpdate(now: boolean, forceUpdate: boolean, close: () => void): void {
  if (!now) userDisableVisibleVersionPopup.set({ version: settings.appBuildVersion, disableTime: Date.now() });
  if (!forceUpdate) close();
  if (now) void openAddress(storeAddress);
}

async function announceVersion({ photos }: Version, forceUpdate: boolean): Promise<void> {
  const dialogs = await loadDialogs();
  await dialogs.onCheckVersion({
    forceUpdate,
    photos: urls(photos),
    onUpdate: (now, close) => onUpdate(now, forceUpdate, close),
    onClose: (close) => close(),
  });
}

let forcedUpdate: Promise<void> | undefined;

/** Says that this version can't go on. Nothing happens while the user has that before them already. */
export function announceForcedUpdate(): Promise<void> {
  const { version } = configViewModelProvider.read().state;
  if (!version) return Promise.resolve();
  forcedUpdate ??= announceVersion(version, true)
    .catch((failure: unknown) => logError("A forced update wasn't announced", failure))
    .finally(() => (forcedUpdate = undefined));
  return forcedUpdate;
}

async function onCheckRelease({ releases }: Version): Promise<void> {
  const dialogs = await loadDialogs();
  await dialogs.onCheckRelease({ photos: urls(releases), onClose: (close) => close() });
}

function openCampaign({ objectId }: Popup): void {
  if (objectId) void openDonateTargetDetail({ donateTargetId: objectId });
  else logError("A pop-up without its campaign", objectId);
}

async function follow(popup: Popup): Promise<void> {
  userClickPopup.set(popup.id);
  if (popup.type === "DEEPLINK_APP") await openAddress(popup.link);
  else if (popup.type === "LINK") await handleTapLink(popup.link);
  else if (popup.type === "DEEPLINK" && popup.objectType === "DONATE_TARGET") openCampaign(popup);
}

async function onCheckPopup(popup: Popup): Promise<void> {
  const dialogs = await loadDialogs();
  await dialogs.onCheckPopup({
    photo: popup.photo,
    displayTime: popup.displayTimeApp,
    onClose: (close) => close(),
    onClick: (close) => {
      close();
      void follow(popup);
    },
  });
}

/**
 * Announcements lie over the home tab, not over what the user has opened since. A forced update only lets the splash
 * go first, beneath which the home tab already loads.
 */
function whenUserIsHome(forceUpdate: boolean): Promise<void> {
  return new Promise((resolve) => {
    const look = () => {
      const name = navigator.top?.name;
      if (forceUpdate ? name === "/splash" : name !== MAIN_MENU) return;
      stop();
      resolve();
    };
    const stop = navigator.watch(look);
    look();
  });
}

/** What one run of the app announces: apart from what is urgent, each thing once. */
export function startRun(): () => Promise<void> {
  let inSession = false;
  let checks = 0;

  return async () => {
    const check = ++checks;
    try {
      const configuration = configViewModelProvider.read();
      const { version, popup } = (await configuration.fetchConfig()) ?? {};
      const { forceUpdate } = configuration.state;
      await whenUserIsHome(forceUpdate);
      if (check !== checks) return; // a newer start of the home tab has overtaken this one
      if (!version) {
        if (popup) await onCheckPopup(popup);
        return;
      }

      const showReleaseNotes = takeReleaseNotes(version);
      if (forceUpdate) {
        await announceForcedUpdate();
        return;
      }
      if (inSession) return;
      inSession = true;

      const clicked = userClickPopup.get();
      if (isNewVersionDue(version)) await announceVersion(version, false);
      if (showReleaseNotes && version.releases.length > 0) await onCheckRelease(version);
      if (popup && popup.id !== clicked) await onCheckPopup(popup);
    } catch (failure) {
      logError("onCheckVersion getConfig error", failure);
    }
  };
}

/**
 * Tells about a newer version, the release notes of this one and the operator's pop-up, as far as the user hasn't seen
 * or declined them. The home tab calls it whenever it starts.
 */
export const onCheckVersion = startRun();
