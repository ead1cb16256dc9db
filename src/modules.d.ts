declare module "*.yaml" {
  interface Texts {
    readonly [key: string]: string | Texts;
  }
  const texts: Texts;
  export default texts;
}

/** The settings of the deployment that is built, see vite.config.ts. */
declare module "app_settings" {
  const settings: unknown;
  export default settings;
}
