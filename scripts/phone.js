// Builds the app and puts it into the phones' projects, android/ and ios/, with what these need of the settings.
import { existsSync, readFileSync, writeFileSync } from "node:fs";
import { installPackages, run } from "./install.js";

const file = process.env.APP_SETTINGS ?? "app_settings.json";
const settings = JSON.parse(readFileSync(file, "utf8"));
const ADDRESSES = [
  "api_server_url",
  "web_url",
  "sso_server_url",
  "bank_app_url",
  "api_map_vnpost_url",
  "app_store_url",
  "google_play_url",
];
for (const key of ADDRESSES)
  if (!/^https:\/\/\w/.test(settings[key])) {
    console.error(
      `${file}: a phone needs the whole "${key}", from https:// on. Choose other settings with APP_SETTINGS.`,
    );
    process.exit(1);
  }

const APP_ID = "vn.quenara2.app";
if (settings.zalo && !settings.zalo.redirect_url.startsWith(`${APP_ID}://`)) {
  console.error(`${file}: Zalo's "redirect_url" has to lead back to the app, so it begins with ${APP_ID}://`);
  process.exit(1);
}

const { version } = JSON.parse(readFileSync("package.json", "utf8"));
const deployment = `LINK_HOST = ${new URL(settings.web_url).host}
CURRENT_PROJECT_VERSION = ${settings.appBuildVersion}
MARKETING_VERSION = ${version}
`;
writeFileSync("android/deployment.properties", deployment);
writeFileSync("ios/deployment.xcconfig", deployment);

installPackages();
run("npx", "vite", "build");
// Android's own build tool, in the version that the shell was made for.
const template = "node_modules/@capacitor/cli/assets/android-template.tar.gz";
run("tar", "-xzf", template, "-C", "android", "gradlew", "gradlew.bat", "gradle");
// Needs a newer Node than everything else here.
run("npx", "-y", "node@22", "node_modules/@capacitor/cli/bin/capacitor", "sync");

for (const service of ["android/app/google-services.json", "ios/App/App/GoogleService-Info.plist"])
  if (!existsSync(service)) console.warn(`Still missing: ${service}, from your Firebase project.`);
