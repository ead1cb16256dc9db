import { ConfigPopup, storedConfig, type Config, type Popup, type Version } from "./config.ts";
import { http } from "./http.ts";
import { log, logError } from "./log.ts";
import { settings } from "./settings.ts";
import { provider, ViewModel } from "./ViewModel.ts";

export interface ConfigState {
  readonly config: Config | undefined;
  readonly version: Version | undefined;
  readonly popup: Popup | undefined;
  /** This build is too old to go on with. */
  readonly forceUpdate: boolean;
}

const fetchConfigPopup = () =>
  http.get("/api/frontend/common/config/v1", { answer: ConfigPopup, shouldHandleException: false });

/** The configuration of this run, renewed from the server at each start. */
export class ConfigViewModel extends ViewModel<ConfigState> {
  constructor() {
    super({ config: storedConfig.get(), version: undefined, popup: undefined, forceUpdate: false });
  }

  /** A failure keeps what was known. */
  async fetchConfig(): Promise<void> {
    try {
      const { config, version, popup, org } = await fetchConfigPopup();
      log("Config: ", config);
      storedConfig.set(config);
      this.update({
        config: { ...config, org },
        version: version ?? undefined,
        popup: popup ?? undefined,
        ...(version && { forceUpdate: settings.appBuildVersion < version.forceUpdateMinVerCode }),
      });
    } catch (failure) {
      logError("Load config err", failure);
    }
  }
}

export const configViewModelProvider = provider(() => new ConfigViewModel(), { outlivesSignOut: true });

/** The stored configuration, or the server's when nothing is stored yet; nothing when that fails too. */
export async function getConfig(): Promise<Config | undefined> {
  if (!storedConfig.get()) await configViewModelProvider.read().fetchConfig();
  return storedConfig.get();
}
