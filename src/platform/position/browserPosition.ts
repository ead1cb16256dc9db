import type { Position } from "../../core/records/Position.ts";
import { askPermission } from "../permission.ts";
import type { LocationPermission } from "./position.ts";

/** Found in the last minute, it still holds. */
const MAXIMUM_AGE = 60_000;

export const locate = (): Promise<Position> =>
  new Promise((resolve, reject) => {
    const found = ({ coords }: GeolocationPosition) => resolve({ lat: coords.latitude, lng: coords.longitude });
    navigator.geolocation.getCurrentPosition(found, reject, { maximumAge: MAXIMUM_AGE });
  });

const permission = () => navigator.permissions.query({ name: "geolocation" });

export const isAllowed = async (): Promise<boolean> => (await permission()).state === "granted";

/** A browser asks when the position is first wanted. The answer is known before the position is. */
export async function requestPermission(): Promise<LocationPermission> {
  const status = await permission();
  if (status.state === "granted") return "granted";
  return askPermission(
    () =>
      new Promise((resolve) => {
        const answer = () => resolve(status.state === "granted" ? "granted" : "denied");
        status.addEventListener("change", answer);
        locate()
          .then(() => resolve("granted"), answer)
          .finally(() => status.removeEventListener("change", answer)); // a browser keeps all that is listened to
      }),
  );
}
