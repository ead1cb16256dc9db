import { LoadedForPage, type Loaded } from "../../../core/state/Loaded.ts";
import { providerFamily } from "../../../core/state/ViewModel.ts";
import { donateTargetChange } from "../../campaign/donateTargetChange.ts";
import type { DonateTarget } from "../../campaign/records.ts";
import { loadedObject } from "../../things/loadedObject.ts";
import { CompanionClient } from "../CompanionClient.ts";
import type { CompanionModel } from "../records.ts";

interface Ids {
  readonly donateTargetId: string;
  readonly companionId: string;
}

/** One companion of a campaign, and the campaign itself, whose owner receives what comes in through them. */
export class CompanionViewModel {
  readonly campaign: Loaded<DonateTarget>;
  /** Its value is null when there is no such companion. */
  readonly companion: Loaded<CompanionModel | null | undefined>;
  private readonly stopListening;

  constructor({ donateTargetId, companionId }: Ids) {
    this.campaign = loadedObject("donateTarget", donateTargetId);
    this.companion = new LoadedForPage(() => CompanionClient.loadDetailCompanion(companionId));
    this.stopListening = donateTargetChange.sub(({ donateTargetId: id, part }) => {
      if (id === donateTargetId && part === "companions") void this.companion.load();
    });
    void this.load();
  }

  async load(): Promise<void> {
    await Promise.all([this.campaign.load(), this.companion.load()]);
  }

  dispose(): void {
    this.stopListening();
    this.campaign.dispose();
    this.companion.dispose();
  }
}

export const companionViewModel = providerFamily((ids: Ids) => new CompanionViewModel(ids));
