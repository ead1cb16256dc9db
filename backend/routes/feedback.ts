/*
 * Takes a feedback form from the signed-in user and appends it, with its pictures, to the world's
 * list.
 */
import * as s from "../../src/core/schema.ts";
import { body, orNull } from "../sent.ts";
import { user, type Backend } from "../server.ts";
import { takeUploads } from "../uploads.ts";

/** What people write to the developers of the app. */
export function feedback(backend: Backend): void {
  backend.post("/api/frontend/developer-feedback", async (call) => {
    const by = user(call).id;
    // The session id is split off because the entry stores the pictures instead. If taking them is
    // refused, nothing is pushed.
    const { mediaUploadSessionId, ...written } = await body(call, {
      topicType: s.oneOf(["1", "2", "3", "4", "5"]),
      fullName: s.string,
      phoneNumber: s.string,
      email: s.string,
      description: s.string,
      mediaUploadSessionId: orNull(s.string),
    });
    call.var.world.feedback.push({ by, ...written, pictures: takeUploads(call, mediaUploadSessionId) });
    return call.json({});
  });
}
