/*
 * Signs people in and out and shows them their own profile. Login and renewal answer with tokens
 * from the world's sessions, which logout later removes.
 */
import { profileRecord } from "./records.ts";
import { body, refuse, user, type Backend } from "./server.ts";

export function account(backend: Backend): void {
  backend.post("/api/frontend/account/email/login", async (call) => {
    const { email, password } = await body<{ email: string; password: string }>(call);
    const { world } = call.var;
    const person = world.people.find((each) => each.email === email);
    if (!person || person.password !== password) refuse("bad-credential", 1);
    return call.json(world.sessions.start(person));
  });

  backend.post("/authentication/refresh-token", async (call) => {
    const { refreshToken } = await body<{ refreshToken: string }>(call);
    // A refresh token that is unknown or already used renews nothing, and the call is refused.
    return call.json(call.var.world.sessions.renew(refreshToken ?? "") ?? refuse("invalid-refresh-token"));
  });

  backend.post("/authentication/logout", (call) => {
    // A token without a session deletes nothing, and the answer is the same.
    call.var.world.sessions.end(call.req.header("Authorization")?.replace("Bearer ", "") ?? "");
    return call.json({});
  });

  backend.get("/api/frontend/account/profile", (call) => call.json(profileRecord(user(call))));
}
