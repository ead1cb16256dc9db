import { randomUUID } from "node:crypto";
import * as s from "../../../src/core/schema.ts";
import { providerPage } from "../../accounts/providerPages.ts";
import { fullnameOf, type SocialLogin } from "../../accounts/providers.ts";
import { PROVIDERS, type Provider } from "../../people.ts";
import { body, orNull, type Sent } from "../../sent.ts";
import { refuse, user, type Backend, type Call } from "../../server.ts";
import { signIn } from "./account.ts";

const SOCIAL = "/api/frontend/account/social";

const VOUCHER = { provider: s.oneOf(PROVIDERS), code: orNull(s.string), token: orNull(s.string) };

/** All services give tokens but Zalo, which gives a code. */
function vouchedFor(call: Call, { provider, code, token }: Sent<typeof VOUCHER>): SocialLogin {
  const [right, wrong] = provider === "ZALO" ? [code, token] : [token, code];
  if (!right || wrong !== null) refuse("invalid-social-token");
  return call.var.world.vouchers.read(provider, right) ?? refuse("invalid-social-token");
}

/** An iPhone may sign in with Zalo's token, and says so by an empty code. */
function vouchedAtLogin(call: Call, sent: Sent<typeof VOUCHER>): SocialLogin {
  const isFromIphone = call.req.header("X-APP-PLATFORM") === "ios";
  if (sent.provider !== "ZALO" || !isFromIphone || sent.code !== "") return vouchedFor(call, sent);
  if (!sent.token) refuse("invalid-social-token");
  return call.var.world.vouchers.read("ZALO", sent.token) ?? refuse("invalid-social-token");
}

/** Signing in with an outside service, and the pages where one picks an account there. */
export function social(backend: Backend): void {
  /** Who came from a service and still has to register. */
  const registrations = new Map<string, SocialLogin & { fullname: string | null }>();

  backend.post(`${SOCIAL}/login`, async (call) => {
    const { world } = call.var;
    const sent = await body(call, { ...VOUCHER, fullname: orNull(s.string) });
    const login = vouchedAtLogin(call, sent);
    const { provider, identity } = login;
    const person = world.linked(provider, identity.id);
    if (person) return call.json({ registered: true, ...signIn(world, person) });

    // Apple tells the name only to the app.
    const fullname = sent.fullname?.trim() || (provider === "APPLE" ? null : (fullnameOf(identity) ?? null));
    const registerToken = randomUUID();
    registrations.set(registerToken, { ...login, fullname });
    const email = identity.email ?? null;
    const emailExisted = email !== null && world.owner(email) !== undefined;
    return call.json({ registered: false, registerData: { registerToken, email, fullname, emailExisted } });
  });

  backend.post(`${SOCIAL}/register`, async (call) => {
    const { world } = call.var;
    const sent = await body(call, {
      registerToken: s.string,
      email: orNull(s.string),
      fullname: orNull(s.string),
      requestId: orNull(s.string),
    });
    const { provider, identity, fullname } = registrations.get(sent.registerToken) ?? refuse("invalid-register-token");
    const typed = sent.email?.trim().toLowerCase();
    const proof = typed ? world.codes.proof(sent.requestId, typed, "REGISTER") : undefined;
    const email = typed ?? identity.email ?? null;
    if (email && world.owner(email)) refuse("email-used");
    const name = sent.fullname?.trim() || fullname || refuse("invalid-fullname");
    if (proof) world.codes.spend(proof);
    registrations.delete(sent.registerToken);
    return call.json(world.sessions.start(world.register(name, { email, logins: { [provider]: identity.id } })));
  });

  backend.post(`${SOCIAL}/link`, async (call) => {
    const person = user(call);
    const { provider, identity } = vouchedFor(call, await body(call, VOUCHER));
    const owner = call.var.world.linked(provider, identity.id);
    if (owner && owner !== person) refuse("social-account-used");
    person.logins[provider] = identity.id;
    return call.json({});
  });

  backend.post(`${SOCIAL}/unlink`, async (call) => {
    const person = user(call);
    const { provider } = await body(call, { provider: VOUCHER.provider });
    if (!person.logins[provider]) refuse("social-method-not-linked");
    if (!person.password && Object.keys(person.logins).length === 1) refuse("no-alternative-authentication-method");
    delete person.logins[provider];
    return call.json({});
  });

  backend.get("/server/providers/:name", (call) => {
    const provider = call.req.param("name").toUpperCase() as Provider;
    return call.html(providerPage(call.var.world, provider));
  });

  backend.get("/sso/login", (call) => call.html(providerPage(call.var.world, "TAVREK")));
}
