/**
 * What the system lets the app do. It was "denied" just now by the user, or earlier and for good, so that the system no
 * longer asks; only its settings change that. "limited" stands for some photos that the user has picked.
 */
export type PermissionStatus = "granted" | "limited" | "denied" | "permanentlyDenied";

/** Nobody reads a question and answers it in so few milliseconds. */
const TOO_FAST_FOR_A_USER = 300;

/**
 * Asks the system, which doesn't say itself whether the user has been asked. Slow phones take their time to refuse by
 * themselves, but a phone's plugins know what was refused for good before.
 */
export async function askPermission(
  ask: () => Promise<Exclude<PermissionStatus, "permanentlyDenied">>,
  wasDenied = false,
): Promise<PermissionStatus> {
  const askedAt = performance.now();
  const status = await ask();
  const isByItself = wasDenied || performance.now() - askedAt < TOO_FAST_FOR_A_USER;
  return status === "denied" && isByItself ? "permanentlyDenied" : status;
}
