import { logError } from "../log.ts";
import { preference } from "../preferences.ts";
import * as s from "../schema.ts";
import { http } from "../server/http.ts";
import { provider, ViewModel } from "../state/ViewModel.ts";
import { PhotoObject } from "./media.ts";

const DefaultAvatars = s.listOf(PhotoObject);
const stored = preference("defaultAvatars", DefaultAvatars);

export interface DefaultAvatarsState {
  /** Nothing until they are first known. */
  readonly avatars: readonly PhotoObject[] | undefined;
}

/** The stock pictures that stand for people who give anonymously. */
export class DefaultAvatarsViewModel extends ViewModel<DefaultAvatarsState> {
  constructor() {
    super({ avatars: undefined });
  }

  /** Shows the list of the last run at once, and then the server's. */
  async fetchDefaultAvatars(): Promise<void> {
    const last = stored.get();
    if (last) this.update({ avatars: last });
    try {
      const avatars = await http.get("/api/frontend/common/default-avatars", {
        answer: DefaultAvatars,
        useDefaultHeader: false,
      });
      this.update({ avatars });
      stored.set(avatars);
    } catch (failure) {
      logError("Load defaultAvatars err", failure);
    }
  }
}

export const defaultAvatarsViewModel = provider(() => new DefaultAvatarsViewModel(), { outlivesSignOut: true });
