/*
 * Fetches the popular accounts once the page is mounted and hands them to the card that shows
 * them, with a button beside it for the suggested ones. Layers are connected and the session
 * opened at module level, so both come before the first request.
 */
import { useEffect, useState, type ReactNode } from "react";
import { connectLayers } from "../../src/app/connectLayers.ts";
import { PopularUserInfo } from "../../src/core/records/users.ts";
import * as s from "../../src/core/schema.ts";
import { http } from "../../src/core/server/http.ts";
import { openSession } from "../../src/core/server/session.ts";
import { PopularUser } from "../../src/features/profile/cards/PopularUser.tsx";
import { openInterestedUser } from "../../src/features/profile/routes.ts";
import { secureStore } from "../../src/platform/secureStore.ts";

connectLayers();
await openSession(await secureStore());

/** Whoever is signed in sees the popular accounts, and a way to the suggested ones. */
export default function People(): ReactNode {
  const [users, setUsers] = useState<readonly PopularUserInfo[]>([]);
  useEffect(() => {
    // The schema checks the answer and gives `setUsers` its type. Until it arrives the card gets
    // an empty array.
    void http.get("/api/frontend/user/popular", { answer: s.array(PopularUserInfo) }).then(setUsers);
  }, []);
  return (
    <div className="pt-safe">
      <PopularUser users={users} />
      <button className="p-4" onClick={() => openInterestedUser()}>
        interested
      </button>
    </div>
  );
}
