/** The texts of a language that the start's own code uses, see vite.config.ts. */
declare module "*.yaml?start" {
  const texts: Readonly<Record<string, string>>;
  export default texts;
}

/** The other ones. */
declare module "*.yaml?later" {
  const texts: Readonly<Record<string, string>>;
  export default texts;
}

/** The settings of the deployment that is built, see vite.config.ts. */
declare module "app_settings" {
  const settings: unknown;
  export default settings;
}

declare module "libheif-js/libheif-wasm/libheif-bundle.mjs" {
  interface HeifImage {
    get_width(): number;
    get_height(): number;
    is_primary(): boolean;
    /** Fills in the dots, upright. */
    display(image: ImageData, done: (image: ImageData | null) => void): void;
    free(): void;
  }

  export default function createLibrary(): {
    readonly ready: Promise<unknown>;
    readonly HeifDecoder: new () => { decode(file: ArrayBuffer): HeifImage[] };
  };
}
