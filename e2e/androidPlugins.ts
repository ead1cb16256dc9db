import { existsSync, readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";

/** Each plugin can be asked these. */
const INHERITED = ["checkPermissions", "requestPermissions", "removeAllListeners"];

const SHELL = "node_modules/@capacitor/android/capacitor/src/main/java/com/getcapacitor/plugin";

function sourcesIn(folder: string): string[] {
  if (!existsSync(folder)) return [];
  const files = readdirSync(folder, { recursive: true, encoding: "utf8" });
  return files.filter((file) => /\.(java|kt)$/.test(file)).map((file) => readFileSync(join(folder, file), "utf8"));
}

/** The plugins of the app for Android with the names of their methods, as their own sources have them. */
export function androidPlugins(): Record<string, readonly string[]> {
  const { dependencies } = JSON.parse(readFileSync("package.json", "utf8")) as { dependencies: object };
  const folders = Object.keys(dependencies).map((name) => join("node_modules", name, "android/src/main"));
  const plugins = ["android/app/src/main", SHELL, ...folders].flatMap(sourcesIn).flatMap((source) => {
    // The shell's own ones are called as their classes are.
    const [, given, name = given] =
      /@CapacitorPlugin(?:\([^)]*?\bname = "(\w+)"|\s+public class (\w+))/.exec(source) ?? [];
    const methods = source.matchAll(/@PluginMethod\b[^;{]*?(\w+)\((?:final )?(?:PluginCall \w+|\w+: PluginCall)\)/g);
    return name ? [[name, [...INHERITED, ...Array.from(methods, ([, method]) => method!)]] as const] : [];
  });
  return Object.fromEntries(plugins);
}
