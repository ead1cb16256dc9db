import { navigator } from "../../../core/navigation/navigator.ts";
import { once } from "../../../core/server/once.ts";
import { LoadedForPage, type Loaded } from "../../../core/state/Loaded.ts";
import { t } from "../../../core/texts.ts";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { tellDone } from "../../../widgets/dialogs/loading.tsx";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { campaigns } from "../../campaign/campaigns.ts";
import { DonateClient } from "../../campaign/DonateClient.ts";
import { donateTargetChange } from "../../campaign/donateTargetChange.ts";
import { needsNobody } from "../../campaign/progress.ts";
import type { DonateTarget } from "../../campaign/records.ts";
import { toggleAutoConfirm } from "../../campaign/switches.ts";
import { loadedObject } from "../../things/loadedObject.ts";
import { accompaniedCampaigns, updateCompanionNumber } from "../accompanied/accompaniedCampaigns.ts";
import { CompanionClient } from "../CompanionClient.ts";
import { typeCompanionValue, type AccompanionStatus } from "../enumerations.ts";
import type { CompanionModel, CountCompanionResponse } from "../records.ts";
import { ManagedCompanionList } from "./ManagedCompanionList.ts";

/** The campaign's own answer may leave out whether companions are accepted at once, which the menu's list has told. */
async function readManaged(id: string): Promise<DonateTarget> {
  const campaign = await DonateClient.getDonateTarget(id);
  const known = campaigns.get(id) ?? accompaniedCampaigns.get(id);
  return { ...campaign, autoConfirm: campaign.autoConfirm ?? known?.autoConfirm };
}

/**
 * What fails may be decided already: by this request, whose answer got lost, or on another phone. Who has "moved" can't be
 * decided on any more, such as somebody who has just reached their goal.
 */
function decideOnce(...decision: Parameters<typeof CompanionClient.updateStatusCompanion>): Promise<"done" | "moved"> {
  const [id, status] = decision;
  const from = typeCompanionValue[status === "CANCEL" ? "ACCOMPANYING" : "AWAIT"];
  const change = () => CompanionClient.updateStatusCompanion(...decision).then(() => "done" as const);
  const find = async () => {
    const now = (await CompanionClient.loadDetailCompanion(id))?.status;
    if (now === typeCompanionValue[status]) return "done";
    return now == null || now === from ? undefined : "moved";
  };
  return once()<"done" | "moved">(change, { find, explainedBy: "any refusal" });
}

/** The companions of one campaign, as its owner decides on them. Only what the server has accepted changes anything. */
export class CompanionManagementViewModel {
  /** Draw `useRecord(campaigns, value)`. */
  readonly campaign: Loaded<DonateTarget>;
  readonly counts: Loaded<CountCompanionResponse>;
  readonly lists: Readonly<Record<AccompanionStatus, ManagedCompanionList>>;
  readonly id: string;
  private readonly stopListening;

  constructor(id: string) {
    this.id = id;
    this.campaign = loadedObject("donateTarget", id, readManaged);
    this.counts = new LoadedForPage(() => CompanionClient.countCompanion(id));
    this.lists = {
      PENDING: new ManagedCompanionList(id, "PENDING"),
      ACCEPTED: new ManagedCompanionList(id, "ACCEPTED"),
      FINISHED: new ManagedCompanionList(id, "FINISHED"),
    };
    this.stopListening = donateTargetChange.sub(({ donateTargetId, part }) => {
      if (donateTargetId === id && part === "campaign") void this.renew();
    });
  }

  dispose(): void {
    this.stopListening();
    for (const part of [this.campaign, this.counts, ...Object.values(this.lists)]) part.dispose();
  }

  /** Loads the campaign and its numbers. Each list is asked for when it first shows. */
  async load(): Promise<void> {
    await Promise.all([this.campaign.load(), this.counts.load()]);
    this.tellMenu();
  }

  /** Loads everything anew that was there. Gives the failure of what didn't come, if any. */
  async refresh(): Promise<unknown> {
    const { shown } = this;
    await Promise.all([this.load(), ...shown.map((list) => list.reload())]);
    return [this.campaign, this.counts, ...shown].map(({ state }) => state.failure).find(Boolean);
  }

  /** Whoever accompanies a campaign has finished once its owner pauses it, and goes on with it. */
  private async renew(): Promise<void> {
    await Promise.all([this.load(), ...this.shown.map((list) => list.renew())]);
  }

  private get shown(): readonly ManagedCompanionList[] {
    return Object.values(this.lists).filter(({ state }) => state.items);
  }

  /** Lets somebody who waits accompany the campaign. */
  async accept(companion: CompanionModel): Promise<void> {
    const { topPage } = navigator;
    if ((await this.decide(companion.id, "ACCOMPANYING")) !== "done") return;
    this.lists.PENDING.remove(companion.id);
    this.lists.ACCEPTED.add(companion);
    updateCompanionNumber(this.id, (before) => before + 1);
    this.hasChanged();
    tellDone(topPage, t("companion.accepted", companion.user?.fullname ?? ""));
  }

  /** Turns somebody away who waits. False when that can be tried again. */
  async refuse({ id, user }: CompanionModel, reason: string): Promise<boolean> {
    const { topPage } = navigator;
    const result = await this.decide(id, "DELETE", reason);
    if (result === "done") {
      this.lists.PENDING.remove(id);
      this.hasChanged();
      tellDone(topPage, t("companion.refused", user?.fullname ?? ""));
    }
    return result !== undefined;
  }

  /** Ends what somebody does for the campaign. False when that can be tried again. */
  async cancel({ id, user }: CompanionModel, reason: string): Promise<boolean> {
    const { topPage } = navigator;
    const result = await this.decide(id, "CANCEL", reason);
    if (result === "done") {
      this.lists.ACCEPTED.remove(id);
      updateCompanionNumber(this.id, (before) => before - 1);
      this.hasChanged();
      tellDone(topPage, t("companion.ended", user?.fullname ?? ""));
    }
    return result !== undefined;
  }

  /** Nothing when it failed, which the user has been told. */
  private async decide(...decision: Parameters<typeof decideOnce>): Promise<"done" | "moved" | undefined> {
    const result = await attempt([decideOnce, ...decision]);
    if (result === "moved") showErrorMessage(t("companion.moved"));
    if (result !== "done") void this.renew();
    return result;
  }

  /** Turns automatic acceptance on or off. Turned on, it has accepted all who waited. */
  async toggleAutomatic(): Promise<void> {
    const isOn = () => campaigns.get(this.id)?.autoConfirm === true;
    const wasOn = isOn();
    await toggleAutoConfirm(this.id, !wasOn);
    if (wasOn || !isOn()) return;
    this.lists.PENDING.restart();
    this.lists.ACCEPTED.restart();
    await this.counts.load();
    const { value: counts } = this.counts.state;
    if (counts) updateCompanionNumber(this.id, () => counts.waiting + counts.inProgress);
    this.tellCampaign();
  }

  /** Others may have come since the menu's list was loaded. */
  private tellMenu(): void {
    const campaign = campaigns.get(this.id);
    const { value: counts, failure } = this.counts.state;
    if (!campaign || !counts || failure !== undefined) return;
    updateCompanionNumber(this.id, () => (needsNobody(campaign) ? counts.finish : counts.inProgress));
  }

  private hasChanged(): void {
    void this.counts.load().then(() => this.tellMenu());
    this.tellCampaign();
  }

  /** The campaign's own page names its companions. */
  private tellCampaign(): void {
    donateTargetChange.broadcast({ donateTargetId: this.id, part: "companions" });
  }
}
