import { formatNumber } from "../../../core/formats/numbers.ts";
import { BusinessException } from "../../../core/server/failures.ts";
import { once } from "../../../core/server/once.ts";
import { Form, type Check } from "../../../core/state/Form.ts";
import { Loaded } from "../../../core/state/Loaded.ts";
import { t } from "../../../core/texts.ts";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { showGeneralErrorDialog } from "../../../widgets/dialogs/errorDialogs.tsx";
import { campaigns } from "../../campaign/campaigns.ts";
import { donateTargetChange } from "../../campaign/donateTargetChange.ts";
import { isCreatedCompanion, isStopped } from "../../campaign/progress.ts";
import type { DonateTarget } from "../../campaign/records.ts";
import { openDonateTargetDetail } from "../../campaign/routes.ts";
import { whenGone } from "../../things/gone.ts";
import { readObject } from "../../things/loadedObject.ts";
import { CompanionClient } from "../CompanionClient.ts";
import type { CompanionModel } from "../records.ts";
import { findPledge } from "./findPledge.ts";

/** Nobody offers less. */
const LEAST = 1000;

/** The parts of a campaign's goal to choose from, in per cent. */
export const moneySelectorData = [5, 10, 15, 20] as const;

/** A part of a goal in whole đồng. */
export const shareOf = (targetAmount: number, percent: number): number => Math.round((targetAmount * percent) / 100);

interface Pledge {
  readonly money: number;
}

interface Ids {
  readonly donateTargetId: string;
  /** Whose goal is raised; without one, somebody begins to collect. */
  readonly companionId?: string | undefined;
}

const readCampaign = (id: string) => readObject("donateTarget", id);
const isOpen = (campaign: DonateTarget) => !isStopped(campaign) && isCreatedCompanion(campaign);

/** How much a companion wants to collect for a campaign. */
export class RegisterCompanionViewModel {
  /** Both are needed to tell which amounts are possible. */
  readonly records: Loaded<{ readonly campaign: DonateTarget; readonly companion: CompanionModel | null | undefined }>;
  readonly form = new Form<Pledge>({ checks: (pledge) => this.checksOf(pledge) });
  private readonly ids: Ids;
  private readonly offerOnce = once();

  constructor({ money, ...ids }: Ids & { readonly money?: number | undefined }) {
    this.ids = ids;
    if (money !== undefined) this.form.change({ money });
    const { donateTargetId, companionId } = ids;
    this.records = new Loaded(async () => {
      const [campaign, companion] = await Promise.all([
        readCampaign(donateTargetId),
        companionId === undefined ? undefined : CompanionClient.loadDetailCompanion(companionId),
      ]);
      return { campaign, companion };
    });
    void this.records.load();
  }

  dispose(): void {
    this.records.dispose();
    this.form.dispose();
  }

  /** Those parts of the goal that can be offered, in per cent. */
  get shares(): readonly number[] {
    const goal = this.records.state.value?.campaign.targetAmount ?? 0;
    return moneySelectorData.filter((percent) =>
      this.checksOf({ money: shareOf(goal, percent) }).every(([, isWrong]) => !isWrong),
    );
  }

  /** Gives the companionship once there is one. Its amount is another one if it was there before. */
  onRegisterCompanion(): Promise<CompanionModel | "stopped" | undefined> {
    const { donateTargetId } = this.ids;
    return this.form.submit(async ({ money }) => {
      const companion = await this.offer(
        () => CompanionClient.onRegisterCompanion(donateTargetId, money),
        () => findPledge(donateTargetId),
        { isNew: true },
      );
      if (companion && companion !== "stopped") {
        this.form.settle(); // thanks are read over it
        campaigns.change(donateTargetId, { companionStatus: companion.status });
        this.tellOthers();
      }
      return companion;
    });
  }

  /** Whether the server has taken the higher goal. */
  async onSaveChange(): Promise<boolean | "stopped"> {
    const id = this.ids.companionId!;
    const isSaved = await this.form.submit(async ({ money }) => {
      const isRaised = async () => (await CompanionClient.loadDetailCompanion(id))?.targetAmount === money;
      const answer = await this.offer(
        // What the server doesn't take may be what it has already.
        async () => (await CompanionClient.onEditCompanion(id, money)) || isRaised(),
        async () => (await isRaised()) || undefined,
      );
      if (answer === false) {
        await this.records.load(); // it may be higher already than the form knew
        if (this.form.check()) showGeneralErrorDialog();
      }
      return answer;
    });
    if (isSaved === true) this.tellOthers();
    return isSaved ?? false;
  }

  private checksOf({ money = 0 }: Partial<Pledge>): readonly Check<Pledge>[] {
    const { campaign, companion } = this.records.state.value!;
    const current = companion?.targetAmount ?? 0;
    const error = (key: string, amount: number) => `${t(key)} ${formatNumber(amount)}đ`;
    return [
      ["money", current > 0 && money <= current, error("companion.amount-target", current)],
      ["money", money < LEAST, error("companion.amount-min", LEAST)],
      ["money", money > campaign.targetAmount, error("companion.amount-max", campaign.targetAmount)],
    ];
  }

  /** What the server refuses can come too late: since the form was opened, the campaign may have been paused or got all that it needs. */
  private offer<Answer>(
    change: () => Promise<Answer>,
    find: () => Promise<Answer | undefined>,
    { isNew = false } = {},
  ): Promise<Answer | "stopped" | undefined> {
    const { donateTargetId: id } = this.ids;
    const send = async () => {
      const look = () => void openDonateTargetDetail({ donateTargetId: id });
      const answer = await this.offerOnce(change, { find, explainedBy: "any refusal", isNew, look }).catch(
        (failure: unknown) => {
          if (failure instanceof BusinessException) return failure;
          throw failure;
        },
      );
      const isRefused = answer === false || answer instanceof BusinessException;
      if (isRefused && !isOpen(await readCampaign(id))) return "stopped";
      if (answer instanceof BusinessException) throw answer;
      return answer;
    };
    return attempt(send, whenGone({ kind: "donateTarget", record: { id } }));
  }

  private tellOthers(): void {
    donateTargetChange.broadcast({ donateTargetId: this.ids.donateTargetId, part: "companions" });
  }
}
