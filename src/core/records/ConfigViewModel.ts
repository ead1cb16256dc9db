import { log, logError } from "../log.ts";
import { http } from "../server/http.ts";
import { settings } from "../settings.ts";
import { provider, ViewModel } from "../state/ViewModel.ts";
import { ConfigPopup, storedConfig, type Config, type Popup, type Version } from "./config.ts";

export interface ConfigState {
  readonly config: Config | undefined;
  readonly version: Version | undefined;
  readonly popup: Popup | undefined;
  /** This build is too old to go on with. */
  readonly forceUpdate: boolean;
}

const fetchConfigPopup = () => http.get("/api/frontend/common/config/v1", { answer: ConfigPopup });

/** The configuration of this run, renewed from the server at each start. */
export class ConfigViewModel extends ViewModel<ConfigState> {
  private underWay: Promise<ConfigPopup | undefined> | undefined;

  constructor() {
    super({ config: storedConfig.get(), version: undefined, popup: undefined, forceUpdate: false });
  }

  /** What the server says now; all who ask meanwhile share one request. Nothing when it fails: what was known stays. */
  fetchConfig(): Promise<ConfigPopup | undefined> {
    this.underWay ??= this.load().finally(() => (this.underWay = undefined));
    return this.underWay;
  }

  private async load(): Promise<ConfigPopup | undefined> {
    try {
      const answer = await fetchConfigPopup();
      const { config, version, popup, org } = answer;
      log("Config: ", config);
      storedConfig.set(config);
      this.update({
        config: { ...config, org },
        version: version ?? undefined,
        popup: popup ?? undefined,
        ...(version && { forceUpdate: settings.appBuildVersion < version.forceUpdateMinVerCode }),
      });
      return answer;
    } catch (failure) {
      logError("Load config err", failure);
      return undefined;
    }
  }
}

export const configViewModelProvider = provider(() => new ConfigViewModel(), { outlivesSignOut: true });

/** The stored configuration, or the server's when nothing is stored yet; nothing when that fails too. */
export async function getConfig(): Promise<Config | undefined> {
  if (!storedConfig.get()) await configViewModelProvider.read().fetchConfig();
  return storedConfig.get();
}
