import { logError } from "../../core/log.ts";
import { logoutLocal, sessionNumber } from "../../core/server/session.ts";
import { withinTime } from "../../core/timing/withinTime.ts";
import { whileSigningOut } from "../../widgets/dialogs/checkRequireLogin.tsx";
import { whileLoading } from "../../widgets/dialogs/loading.tsx";
import { unregisterPushToken } from "../notification/NotificationService.tsx";
import { mediaDeletionsProvider } from "../userPage/media/MediaDeletions.ts";
import { AuthClient } from "./AuthClient.ts";

/** So many milliseconds each step may take, of which there are three. */
const TIME_LIMIT = 1500;

/** Signs out at the server and on this device. Whatever the network does, nobody is signed in afterwards. */
export async function logout(): Promise<void> {
  const session = sessionNumber();
  const signOut = async () => {
    // In this order: without the sign-in, the server deletes nothing and takes no device away.
    const deletePhotos = () => mediaDeletionsProvider.read().sendAll();
    for (const step of [deletePhotos, unregisterPushToken, AuthClient.logout]) {
      try {
        await withinTime<unknown>(step(), TIME_LIMIT);
      } catch (failure) {
        logError("A step of signing out failed", failure);
      }
    }
    // The server may have ended the sign-in by itself meanwhile.
    if (session === sessionNumber()) await logoutLocal();
  };
  await whileLoading(() => whileSigningOut(signOut));
}
