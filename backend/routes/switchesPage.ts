import { announcements } from "../announcements.ts";
import { allGiven } from "../money/given.ts";
import { NOTICE_TYPES } from "../notices/noticeExamples.ts";
import type { Person } from "../people.ts";
import type { Backend } from "../server.ts";

interface Switch {
  readonly name: string;
  readonly path: string;
  readonly body?: unknown;
  readonly method?: "POST" | "DELETE";
}

/** What the answers of every path turn into. */
const spoilt = (name: string, fault: object): Switch => ({ name, path: "faults", body: { path: "/", ...fault } });

const permission = (name: string, permissions: object): Switch => ({ name, path: "permissions", body: permissions });

const SWITCHES: Record<string, readonly Switch[]> = {
  "The next answers": [
    spoilt("Server error, once", { status: 500, times: 1 }),
    spoilt("Server errors from now on", { status: 500 }),
    spoilt("Too many requests, once", { status: 429, times: 1 }),
    spoilt("Three seconds late from now on", { delay: 3000 }),
    { name: "All well again", path: "faults", method: "DELETE" },
  ],
  "Who is signed in": [
    { name: "Tokens run out", path: "expire-tokens" },
    { name: "Tokens run out for good", path: "refuse-renewals" },
  ],
  Announcements: [
    ...Object.keys(announcements).map((what) => ({ name: what.replace("-", " "), path: `announce/${what}` })),
    { name: "none", path: "config", body: {} },
  ],
  "The phone's photos and camera": [
    permission("Both allowed", { photos: "granted", camera: "granted" }),
    permission("Some photos only", { photos: "limited" }),
    permission("Photos refused now", { photos: "denied" }),
    permission("Photos refused for good", { photos: "permanentlyDenied" }),
    permission("Camera refused now", { camera: "denied" }),
    permission("Camera refused for good", { camera: "permanentlyDenied" }),
  ],
  Chat: [
    { name: "Quân writes to Lan", path: "write/quan/lan", body: { content: "Chào Lan, bạn có ở đó không?" } },
    { name: "Lan writes to Quân", path: "write/lan/quan", body: { content: "Chào anh Quân" } },
  ],
  "The home feed": [{ name: "500 photo posts", path: "photo-feed", body: { count: 500 } }],
  Comments: [{ name: "5,000 under a post of Quân's, who is told of one", path: "comments", body: { count: 5000 } }],
};

const escaped = (text: string) => text.replaceAll("&", "&amp;").replaceAll("<", "&lt;");

/** Sends any notification: it shows, or is tapped at once, or starts the app, or came a while ago. */
const notices = (people: readonly Person[]) => `<h2>Notifications</h2>
<select id="receiver">${people.map(({ id, fullname }) => `<option value="${id}">${escaped(fullname)}</option>`).join("")}</select>
<select id="way"><option value="">comes</option><option value="tapped">is tapped</option><option value="launch">starts the app</option><option value="old">came 3 hours ago</option></select><br>
${NOTICE_TYPES.map((type) => `<button data-notice="${type}">${type}</button>`).join("")}`;

const button = ({ name, path, body = {}, method = "POST" }: Switch) =>
  `<button data-method="${method}" data-path="${path}" data-body='${JSON.stringify(body)}'>${name}</button>`;

/** A page of buttons for whoever tries the app by hand. Tests use the switches directly. */
export function switchesPage(backend: Backend): void {
  backend.get("/server/", (call) => {
    const people = call.var.world.people
      .filter((person) => person.about)
      .map(({ id, fullname }) => ({ name: `${fullname}: verified or not`, path: `verify/${id}` }));
    const donations = allGiven(call.var.world)
      .filter(({ gift }) => !gift.paid)
      .slice(0, 10)
      .map(({ gift }) => ({ name: `${gift.code}: ${gift.amount.toLocaleString("vi-VN")} đ`, path: `pay/${gift.id}` }));
    const events = call.var.world.events.slice(0, 30).map(({ name, parameters }) => {
      return `<li>${escaped(`${name} ${JSON.stringify(parameters)}`)}</li>`;
    });
    const groups = Object.entries({ ...SWITCHES, "Pay a donation": donations, People: people });
    return call.html(`<!doctype html><html lang="en"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>Switches</title>
<style>body{font:16px/1.6 system-ui;margin:24px;max-width:40em}button{font:inherit;margin:4px;padding:8px 12px}p{position:sticky;top:0;background:#fff}</style>
<h1>Switches for trying the app</h1><p>They take effect at once, until the server stops. <output></output></p>
${notices(call.var.world.people.filter(({ about }) => about))}
${groups.map(([title, switches]) => `<h2>${title}</h2>${switches.map(button).join("")}`).join("")}
<h2>What the app has told about its use</h2><ol>${events.join("")}</ol>
<script>
addEventListener("click", async ({ target }) => {
  const { notice, method = "POST" } = target.dataset;
  let { path, body } = target.dataset;
  if (notice) {
    path = "notify/" + receiver.value + "/" + notice;
    body = JSON.stringify({ tapped: way.value === "tapped", age: way.value === "old" ? 3 * 3600000 : 0 });
  }
  if (!path) return;
  const answer = await fetch("/server/switches/" + path, { method, body: method === "POST" ? body : undefined });
  const { ok } = answer;
  if (notice && way.value === "launch") open("/?message=" + encodeURIComponent(await answer.text()));
  document.querySelector("output").textContent = target.textContent + (ok ? ": done." : ": failed.");
});
</script></html>`);
  });
}
