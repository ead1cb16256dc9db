// Starts the app together with the stand-in server, and says where it is and who can sign in.
// With --host, other devices in the same network reach it too.
import { parseArgs } from "node:util";
import { installPackages } from "./install.js";

const { host } = parseArgs({ options: { host: { type: "boolean" } } }).values;
installPackages();
const { createServer } = await import("vite");
const server = await createServer({ server: { host } });
await server.listen();
const { people } = await server.ssrLoadModule("/backend/people.ts");

console.log("\nThe app:");
server.printUrls();
console.log("  In English: add ?language=en-EN to the address once; ?language=vi-VI brings Vietnamese back.");
console.log("\nSign in by e-mail with the password matkhau123 as");
for (const person of people())
  if (person.about) console.log(`  ${person.email.padEnd(22)} ${person.fullname}, ${person.about}`);
console.log(
  `\nSwitches for trying things (failures, expired tokens, announcements): ${server.resolvedUrls?.local[0]}server/\n`,
);
