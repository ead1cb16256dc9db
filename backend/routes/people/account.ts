import { isValidEmail } from "../../../src/core/formats/validation.ts";
import * as s from "../../../src/core/schema.ts";
import { CODE_TYPES, type CodeType } from "../../accounts/codes.ts";
import type { Person } from "../../people.ts";
import { body } from "../../sent.ts";
import { refuse, user, type Backend } from "../../server.ts";
import type { World } from "../../world.ts";

const ACCOUNT = "/api/frontend/account";

/** However somebody writes their address, it is the same. */
const address = s.converted(s.string, (sent) => sent.trim().toLowerCase());

/** An account that signs in, or the reason why it may not. */
export function signIn(world: World, person: Person) {
  if (person.status === "locked") refuse("account-locked");
  if (person.status === "deleted") refuse("user-was-deleted", person.fullname);
  return world.sessions.start(person);
}

/** Long enough, and not only letters or only digits. */
function refuseWeak(password: string): void {
  if (!/^(?=.*\d)(?=.*\D)\S{8,}$/.test(password)) refuse("invalid-strong-password");
}

function refuseTaken(owner: Person | undefined): void {
  if (owner) refuse("email-used");
}

/** What speaks against sending a code of each type to an address. */
const OBJECTIONS: Record<CodeType, (owner: Person | undefined) => void> = {
  REGISTER: refuseTaken,
  RESET_PASSWORD(owner) {
    if (!owner?.password) refuse("email-not-exist");
    if (owner.status === "locked") refuse("account-locked");
  },
  UPDATE_EMAIL(owner) {
    if (owner?.status === "locked") refuse("account-locked");
    refuseTaken(owner);
  },
  // An address that only came with a social account may still be added to that account.
  ADD_EMAIL(owner) {
    if (owner?.password) refuse("email-linked");
  },
};

/** Signing in by e-mail, one-time codes, and what they open. */
export function account(backend: Backend): void {
  backend.post(`${ACCOUNT}/email/login`, async (call) => {
    const { email, password } = await body(call, { email: address, password: s.string });
    const { world } = call.var;
    if (!isValidEmail(email)) refuse("invalid-email");
    world.passwordTries.refuseLocked(email);
    const person = world.owner(email) ?? world.people.find((each) => each.email === email);
    if (!person?.password || person.password !== password) return world.passwordTries.refuseWrong(email);
    world.passwordTries.forget(email);
    return call.json(signIn(world, person));
  });

  backend.post("/authentication/refresh-token", async (call) => {
    const { refreshToken } = await body(call, { refreshToken: s.string });
    return call.json(call.var.world.sessions.renew(refreshToken) ?? refuse("invalid-refresh-token"));
  });

  backend.post("/authentication/logout", (call) => {
    call.var.world.sessions.end(call.req.header("Authorization")?.replace("Bearer ", "") ?? "");
    return call.json({});
  });

  backend.post(`${ACCOUNT}/email/request-otp`, async (call) => {
    const { email, type } = await body(call, { email: address, type: s.oneOf(CODE_TYPES) });
    const { world } = call.var;
    if (!isValidEmail(email)) refuse("invalid-email");
    OBJECTIONS[type](world.owner(email));
    return call.json({ requestId: world.codes.request(email, type) });
  });

  backend.post(`${ACCOUNT}/email/verify-otp`, async (call) => {
    const { requestId, otp } = await body(call, { requestId: s.string, otp: s.string });
    call.var.world.codes.verify(requestId, otp);
    return call.json({});
  });

  backend.post(`${ACCOUNT}/email/resend-otp`, async (call) => {
    call.var.world.codes.resend((await body(call, { requestId: s.string })).requestId);
    return call.json({});
  });

  backend.post(`${ACCOUNT}/email/register`, async (call) => {
    const fields = { email: address, fullname: s.string, password: s.string, requestId: s.string };
    const { email, fullname, password, requestId } = await body(call, fields);
    const { world } = call.var;
    const proof = world.codes.proof(requestId, email, "REGISTER");
    refuseWeak(password);
    refuseTaken(world.owner(email));
    world.codes.spend(proof);
    return call.json(world.sessions.start(world.register(fullname.trim(), { email, password })));
  });

  backend.post(`${ACCOUNT}/email/reset-password`, async (call) => {
    const fields = { email: address, newPassword: s.string, requestId: s.string };
    const { email, newPassword, requestId } = await body(call, fields);
    const { world } = call.var;
    const proof = world.codes.proof(requestId, email, "RESET_PASSWORD");
    const person = world.owner(email) ?? refuse("email-not-exist");
    world.codes.spend(proof);
    person.password = newPassword;
    world.passwordTries.forget(email);
    world.sessions.endAll(person);
    return call.json({});
  });

  backend.post(`${ACCOUNT}/email/change-password`, async (call) => {
    const person = user(call);
    const { oldPassword, newPassword } = await body(call, { oldPassword: s.string, newPassword: s.string });
    if (person.password !== oldPassword) refuse("invalid-old-password");
    person.password = newPassword;
    return call.json({});
  });

  backend.post(`${ACCOUNT}/email/update`, async (call) => {
    const person = user(call);
    const { email, requestId } = await body(call, { email: address, requestId: s.string });
    const { world } = call.var;
    const proof = world.codes.proof(requestId, email, "UPDATE_EMAIL");
    refuseTaken(world.owner(email));
    world.codes.spend(proof);
    person.email = email;
    return call.json({});
  });

  backend.post(`${ACCOUNT}/email/link`, async (call) => {
    const person = user(call);
    const fields = { email: address, password: s.string, requestId: s.string };
    const { email, password, requestId } = await body(call, fields);
    const { world } = call.var;
    if (person.password) refuse("email-linked");
    const proof = world.codes.proof(requestId, email, "ADD_EMAIL");
    refuseWeak(password);
    const owner = world.owner(email);
    if (owner !== person) refuseTaken(owner);
    world.codes.spend(proof);
    Object.assign(person, { email, password });
    return call.json({});
  });

  backend.post(`${ACCOUNT}/email/unlink`, (call) => {
    const person = user(call);
    if (Object.keys(person.logins).length === 0) refuse("no-alternative-authentication-method");
    Object.assign(person, { email: null, password: null });
    return call.json({});
  });

  backend.delete("/api/frontend/user", (call) => {
    const person = user(call);
    person.status = "deleted";
    call.var.world.sessions.endAll(person);
    return call.json({});
  });
}
