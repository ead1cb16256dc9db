import { existsSync, readFileSync } from "node:fs";
import { extname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { brotliCompressSync, gzipSync } from "node:zlib";
import { getRequestListener } from "@hono/node-server";
import tailwindcss from "@tailwindcss/vite";
import react from "@vitejs/plugin-react";
import icons from "unplugin-icons/vite";
import type { Plugin, PreviewServer, Rollup, ViteDevServer } from "vite";
import { defineConfig } from "vitest/config";
import { createBackend } from "./backend/index.ts";
import { findStartKeys, readTexts } from "./scripts/texts.js";

/** Serves the stand-in server on the app's own port. */
function localBackend(): Plugin {
  const mount = (server: ViteDevServer | PreviewServer) => {
    const { fetch, world } = createBackend();
    world.post.showsMails = true;
    const listener = getRequestListener(fetch);
    server.middlewares.use((request, response, next) =>
      /^\/(api|authentication|server|sso)\//.test(request.url ?? "") ? void listener(request, response) : next(),
    );
  };
  return { name: "local-backend", configureServer: mount, configurePreviewServer: mount };
}

/** Sends scripts and styles compressed, as a web server does, so that measurements of the built app are true. */
const compressedPreview: Plugin = {
  name: "compressed-preview",
  configurePreviewServer(server) {
    const { outDir } = server.config.build;
    const types = { ".js": "text/javascript", ".css": "text/css" };
    const compressed = new Map<string, Buffer>();
    server.middlewares.use((request, response, next) => {
      const name = new URL(request.url ?? "", "http://localhost").pathname;
      const type = types[extname(name) as keyof typeof types];
      const file = join(outDir, name);
      if (type && existsSync(file)) {
        // Browsers take brotli only over https, or from their own machine.
        const coding = /\bbr\b/.test(String(request.headers["accept-encoding"])) ? "br" : "gzip";
        const key = `${coding} ${file}`;
        if (!compressed.has(key))
          compressed.set(key, (coding === "br" ? brotliCompressSync : gzipSync)(readFileSync(file)));
        response.setHeader("Content-Type", type).setHeader("Content-Encoding", coding).end(compressed.get(key));
      } else next();
    });
  },
};

/** What the first page needs besides the app's own code, which would ask for it only once it runs. */
const NEEDED_SOON: Record<string, Record<string, string>> = {
  "client-.*js": { rel: "modulepreload" }, // React
  "inter-(latin|vietnamese)-wght.*woff2": { rel: "preload", as: "font" },
};

/** The pages that people send each other links to, by what stands in the address. */
const LINKED = {
  user: "UserPageScreen",
  "donate-target": "DonateTargetDetailsScreen",
  post: "PostDetailScreen",
};

/** All that the code of these pages imports: what others share of it comes in one piece. */
const neededByLinked = new Set<string>();
const findNeededByLinked: Plugin = {
  name: "find-needed-by-linked",
  buildEnd() {
    for (const id of this.getModuleIds())
      if (Object.values(LINKED).some((page) => id.endsWith(`/${page}.tsx`))) neededByLinked.add(id);
    for (const id of neededByLinked)
      for (const imported of this.getModuleInfo(id)?.importedIds ?? []) neededByLinked.add(imported);
  },
};

/** The files of a page, and the texts that the start does without. */
function filesOf(page: string, bundle: Rollup.OutputBundle): string[] {
  const chunks = Object.values(bundle).filter((each) => each.type === "chunk");
  if (!chunks.some(({ name }) => name === page)) throw new Error(`No page has the name ${page} any more`);
  const needed = new Set(
    chunks.filter(({ name, facadeModuleId }) => name === page || facadeModuleId?.endsWith("vi-VI.yaml?later")),
  );
  for (const { imports } of needed) for (const chunk of chunks) if (imports.includes(chunk.fileName)) needed.add(chunk);
  const start = chunks.filter(({ isEntry }) => isEntry).flatMap(({ fileName, imports }) => [fileName, ...imports]);
  return [...needed].filter(({ fileName }) => !start.includes(fileName)).map(({ fileName }) => `/${fileName}`);
}

/** Browsers look for it among a document's first 1,024 bytes, and read the document again where it comes later. */
const CHARSET = '<meta charset="utf-8" />';

const preloads: Plugin = {
  name: "preloads",
  transformIndexHtml(html, { bundle, path }) {
    if (!bundle || path !== "/index.html") return [];
    const links = Object.entries(NEEDED_SOON).flatMap(([name, attrs]) =>
      Object.keys(bundle)
        .filter((file) => new RegExp(`/${name}$`).test(file))
        .map((file) => ({ tag: "link", attrs: { ...attrs, href: `/${file}`, crossorigin: true } })),
    );
    const linked = Object.entries(LINKED).map(([part, page]) => [part, filesOf(page, bundle)]);
    // A link's page comes beside the start, not after it.
    const script = `const linked = ${JSON.stringify(Object.fromEntries(linked))};
      for (const href of location.pathname.split("/").flatMap((part) => linked[part] ?? []))
        document.head.append(Object.assign(document.createElement("link"), { rel: "modulepreload", href }));`;
    return {
      html: html.replace(CHARSET, ""),
      tags: [{ tag: "meta", attrs: { charset: "utf-8" } }, ...links, { tag: "script", children: script }],
    };
  },
};

/** Lets browsers that know this hint compile the start's code while it arrives, not when it is first called. */
const compileEarly: Plugin = {
  name: "compile-early",
  generateBundle: {
    order: "post", // the hint has to stand first
    handler(_options, bundle) {
      for (const chunk of Object.values(bundle))
        if (chunk.type === "chunk" && (chunk.isEntry || ["react", "client"].includes(chunk.name)))
          chunk.code = `//# allFunctionsCalledOnLoad\n${chunk.code}`;
    },
  },
};

/** Browsers read plain ASCII in half the time, and keep it in half the memory. */
const onlyAscii: Plugin = {
  name: "only-ascii",
  generateBundle: {
    order: "post",
    handler(_options, bundle) {
      for (const file of Object.values(bundle))
        if (file.type === "chunk")
          file.code = file.code.replace(
            /[^\0-\x7f]/g,
            (unit) => `\\u${unit.charCodeAt(0).toString(16).padStart(4, "0")}`,
          );
        else if (file.fileName.endsWith(".css"))
          file.source = String(file.source).replace(
            /[^\0-\x7f]/gu,
            (sign) => `\\${sign.codePointAt(0)?.toString(16)} `,
          );
    },
  },
};

/** Parts the built app's texts into those that its start uses and those that come with the first page opened later. */
function texts(): Plugin {
  let isStart = (_key: string) => true;
  return {
    name: "texts",
    buildStart() {
      if (this.environment.mode === "build") isStart = findStartKeys();
    },
    load(id) {
      const [, file, part] = /^(.*\.yaml)\?(start|later)$/.exec(id) ?? [];
      if (!file) return undefined;
      const wanted = Object.entries(readTexts(file)).filter(([key]) => isStart(key) === (part === "start"));
      return `export default ${JSON.stringify(Object.fromEntries(wanted))}`;
    },
  };
}

/** Makes a component of an icon's lines. The theme gives it its look, and the size of the text around it. */
const iconCompiler = {
  extension: "jsx",
  compiler(svg: string): string {
    const lines = [...svg.matchAll(/<path [^>]*\bd="([^"]*)"/g)].map(([, d]) => d);
    const look = svg.includes('fill="none"') ? "icon" : "icon icon-filled";
    return `import { jsx, jsxs } from "react/jsx-runtime";
      const lines = ${JSON.stringify(lines)}.map((d) => jsx("path", { d }));
      export default ({ className = "", ...props }) => jsxs("svg", {
        viewBox: "0 0 24 24", "aria-hidden": !props["aria-label"], ...props, className: "${look} " + className, children: lines,
      });`;
  },
};

export default defineConfig(({ mode }) => ({
  plugins: [
    react(),
    findNeededByLinked,
    preloads,
    compileEarly,
    onlyAscii,
    tailwindcss(),
    icons({ compiler: iconCompiler }),
    texts(),
    localBackend(),
    compressedPreview,
  ],
  resolve: {
    // Another deployment's settings: APP_SETTINGS=path/to/settings.json npm run build
    alias: { app_settings: fileURLToPath(new URL(process.env.APP_SETTINGS ?? "app_settings.json", import.meta.url)) },
  },
  build: {
    target: "es2022",
    modulePreload: { polyfill: false },
    assetsInlineLimit: 2048,
    chunkSizeWarningLimit: 2100, // what reads HEIC, which few ever load
    // What the first page needs comes in two pieces, not in sixty. The app's code waits for React, whose parts must not
    // lie in it and wait in turn.
    rolldownOptions: {
      output: {
        codeSplitting: {
          groups: [
            { name: "react", tags: ["$initial"], test: /node_modules\/react/ },
            { name: "start", tags: ["$initial"] },
            { name: "linked", test: (id) => neededByLinked.has(id), minShareCount: 2 },
            // What many pages share comes with the first of them, not in dozens of small pieces with each.
            { name: "common", test: /\/src\/|^~icons/, minShareCount: 4 },
          ],
        },
      },
    },
    ...(mode === "e2e" && { outDir: process.env.E2E_SITE ?? ".cache/e2e" }),
  },
  // The browser tests try the app as users get it. They also try the shared widgets, on a page that is built apart:
  // together, each would come in two hundred pieces.
  ...(mode === "e2e" && {
    builder: {},
    environments: {
      client: {},
      gallery: {
        consumer: "client",
        build: { emptyOutDir: false, copyPublicDir: false, rolldownOptions: { input: "e2e/gallery.html" } },
      },
    },
  }),
  worker: { format: "es" }, // so that a worker can load code when it needs it
  optimizeDeps: { include: ["leaflet"], exclude: ["libheif-js"] }, // found on their first use, which would load the page anew
  cacheDir: ".cache/vite",
  server: { port: 8080, watch: { ignored: ["**/.cache/**"] } },
  preview: { port: 8080 },
  test: {
    include: ["{src,backend}/**/*.test.{ts,tsx}"],
    setupFiles: "scripts/unitTests.js",
    silent: "passed-only",
    testTimeout: 60_000,
    expect: { poll: { timeout: 15_000 } }, // as long as vi.waitFor, see the setup file
  },
}));
