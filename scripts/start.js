// Starts the app together with the stand-in server, and says where it is and who can sign in.
import { installPackages } from "./install.js";

installPackages();
const { createServer } = await import("vite");
const server = await createServer();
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
