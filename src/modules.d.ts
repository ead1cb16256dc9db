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
