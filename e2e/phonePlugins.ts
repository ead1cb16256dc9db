import { existsSync, readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";

/** What the page is told of a plugin. */
interface Plugin {
  readonly name: string;
  /** Those that answer once do so by a promise. */
  readonly methods: readonly { readonly name: string; readonly rtype?: string }[];
}

const promise = (name: string) => ({ name, rtype: "promise" });

/** Each plugin can be asked these. */
const INHERITED = [
  { name: "addListener" },
  { name: "removeListener" },
  ...["removeAllListeners", "checkPermissions", "requestPermissions"].map(promise),
];

/** Where the sources are: the app's own, the shell's and each package's. */
const FOLDERS = {
  android: [
    "android/app/src/main",
    "node_modules/@capacitor/android/capacitor/src/main/java/com/getcapacitor/plugin",
    "android/src/main",
  ],
  ios: ["ios/App/App", "node_modules/@capacitor/ios/Capacitor/Capacitor/Plugins", "ios"],
} as const;

function sourcesIn(folder: string): string[] {
  if (!existsSync(folder)) return [];
  const files = readdirSync(folder, { recursive: true, encoding: "utf8" });
  return files
    .filter((file) => /\.(java|kt|swift|m)$/.test(file))
    .map((file) => readFileSync(join(folder, file), "utf8"));
}

const readers = {
  android(source: string): [name: string | undefined, methods: Plugin["methods"]] {
    // The shell's own ones are called as their classes are.
    const [, given, name = given] =
      /@CapacitorPlugin(?:\([^)]*?\bname = "(\w+)"|\s+public class (\w+))/.exec(source) ?? [];
    const methods = source.matchAll(/@PluginMethod\b([^;{]*?)(\w+)\((?:final )?(?:PluginCall \w+|\w+: PluginCall)\)/g);
    return [
      name,
      Array.from(methods, ([, kind, method]) => ({
        ...promise(method!),
        ...(kind!.includes("RETURN_CALLBACK") && { rtype: "callback" }),
      })),
    ];
  },

  ios(source: string): [name: string | undefined, methods: Plugin["methods"]] {
    const [, name] = /(?:\bjsName = |\bCAP_PLUGIN\(\w+, )"(\w+)"/.exec(source) ?? [];
    const methods = source.matchAll(
      /(?:\(name: "|\.init\((?:selector: )?#selector\(|CAP_PLUGIN_METHOD\()(\w+)(?:.*CAPPluginReturn(\w+))?/g,
    );
    return [
      name,
      Array.from(methods, ([, method, kind = "promise"]) => ({ name: method!, rtype: kind.toLowerCase() })),
    ];
  },
};

/** The plugins of the app for a phone with their methods, as their own sources have them. */
export function phonePlugins(platform: keyof typeof FOLDERS): Plugin[] {
  const { dependencies } = JSON.parse(readFileSync("package.json", "utf8")) as { dependencies: object };
  const [own, shell, inPackage] = FOLDERS[platform];
  const folders = [own, shell, ...Object.keys(dependencies).map((name) => join("node_modules", name, inPackage))];
  return folders.flatMap(sourcesIn).flatMap((source) => {
    const [name, methods] = readers[platform](source);
    return name ? [{ name, methods: [...INHERITED, ...methods] }] : [];
  });
}
