/*
 * Builds the sign-in page of an outside service, with one button for each known identity.
 * Rendering issues a voucher per button and stores the service's message in the button's data
 * attribute. A click parses that message and posts it to the app, which can then present the token
 * it holds.
 */
import { html, raw } from "hono/html";
import type { Provider } from "../people.ts";
import type { World } from "../world.ts";
import { IDENTITIES, type Identity } from "./providers.ts";

const NAMES: Record<Provider, string> = {
  FACEBOOK: "Facebook",
  ZALO: "Zalo",
  APPLE: "Apple",
  TAVREK: "Ngân hàng Tavrek",
};

/** What each service hands over to the app. */
const HANDOVERS: Record<Provider, (token: string, identity: Identity) => object> = {
  // The keys differ by service because the receiving side reads each service's own message shape.
  FACEBOOK: (accessToken) => ({ accessToken }),
  ZALO: (oauthCode, { id }) => ({ oauthCode, userId: id, errorCode: 0 }),
  APPLE: (identityToken, { familyName, givenName }) => ({ identityToken, familyName, givenName }),
  TAVREK: (token) => ({ token }),
};

/** The page where one picks an account. It tells the window that opened it, or the page that frames it. */
export function providerPage(world: World, provider: Provider) {
  const accounts = IDENTITIES.map((identity) => {
    // Each rendering issues new tokens for all identities, whether or not their button is clicked.
    const message = JSON.stringify(HANDOVERS[provider](world.vouchers.issue(provider, identity.id), identity));
    // Missing parts of a name are left out, and with neither part the id stands in, as for "bi".
    const name = [identity.familyName, identity.givenName].filter(Boolean).join(" ") || identity.id;
    const person = world.linked(provider, identity.id);
    const about = person ? (person.status === "locked" ? "tài khoản bị khóa" : "đã có tài khoản") : identity.about;
    return html`<button data-message="${message}"><b>${name}</b><br />${identity.email ?? ""} <i>${about}</i></button>`;
  });
  // The `html` tag escapes inserted strings, which keeps the JSON intact inside its attribute; the
  // script goes through `raw` so that its quotes survive. A popup has an `opener`, a framed page
  // falls back to `parent`, and the message is delivered only to a window of the same origin.
  return html`<!doctype html>
    <html lang="vi">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width" />
      <title>${NAMES[provider]}</title>
      <style>
        body {
          font: 16px/1.5 system-ui;
          margin: 24px;
          color: #393939;
        }
        button {
          display: block;
          width: 100%;
          margin: 8px 0;
          padding: 12px;
          text-align: left;
          font: inherit;
        }
        i {
          color: #767676;
        }
      </style>
      <h1>${NAMES[provider]}</h1>
      <p>Đăng nhập bằng tài khoản nào?</p>
      ${accounts}
      ${raw(`<script>
        addEventListener("click", ({ target }) => {
          const message = target.closest("button")?.dataset.message;
          if (message) (opener ?? parent).postMessage(JSON.parse(message), location.origin);
        });
      </script>`)}
    </html>`;
}
