import { formatNumber } from "../../../core/formats/numbers.ts";
import { Form } from "../../../core/state/Form.ts";
import { Loaded } from "../../../core/state/Loaded.ts";
import { t } from "../../../core/texts.ts";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { showGeneralErrorDialog } from "../../../widgets/dialogs/errorDialogs.tsx";
import { once } from "../../../widgets/dialogs/once.ts";
import { campaigns } from "../../campaign/campaigns.ts";
import { DonateClient } from "../../campaign/DonateClient.ts";
import { donateTargetChange } from "../../campaign/donateTargetChange.ts";
import type { DonateTarget } from "../../campaign/records.ts";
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

interface Ids {
  readonly donateTargetId: string;
  /** Whose goal is raised; without one, somebody begins to collect. */
  readonly companionId?: string | undefined;
}

/** How much a companion wants to collect for a campaign. */
export class RegisterCompanionViewModel {
  /** Both are needed to tell which amounts are possible. */
  readonly records: Loaded<{ readonly campaign: DonateTarget; readonly companion: CompanionModel | undefined }>;
  readonly form = new Form<{ money: number }>({
    checks: ({ money = 0 }) => {
      const { campaign, companion } = this.records.state.value!;
      const current = companion?.targetAmount ?? 0;
      const error = (key: string, amount: number) => `${t(key)} ${formatNumber(amount)}đ`;
      return [
        ["money", current > 0 && money <= current, error("companion.amount-target", current)],
        ["money", money < LEAST, error("companion.amount-min", LEAST)],
        ["money", money > campaign.targetAmount, error("companion.amount-max", campaign.targetAmount)],
      ];
    },
  });
  private readonly ids: Ids;
  private readonly offerOnce = once();

  constructor({ money, ...ids }: Ids & { readonly money?: number | undefined }) {
    this.ids = ids;
    if (money !== undefined) this.form.change({ money });
    const { donateTargetId, companionId } = ids;
    this.records = new Loaded(async () => {
      const [campaign, companion] = await Promise.all([
        readObject("donateTarget", donateTargetId, DonateClient.getDonateTarget),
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

  /** Gives the new companionship once the server has taken it. */
  onRegisterCompanion(): Promise<CompanionModel | undefined> {
    const { donateTargetId } = this.ids;
    return this.form.submit(async ({ money }) => {
      const companion = await attempt(
        () =>
          this.offerOnce(
            () => CompanionClient.onRegisterCompanion(donateTargetId, money),
            (since) => findPledge(donateTargetId, since),
          ),
        whenGone({ kind: "donateTarget", record: { id: donateTargetId } }),
      );
      if (companion) {
        campaigns.change(donateTargetId, { companionStatus: companion.status });
        this.tellOthers();
      }
      return companion;
    });
  }

  /** Whether the server has taken the higher goal. */
  async onSaveChange(): Promise<boolean> {
    const id = this.ids.companionId!;
    const isSaved = await this.form.submit(async ({ money }) => {
      const answer = await attempt(() =>
        this.offerOnce(
          () => CompanionClient.onEditCompanion(id, money),
          async () => (await CompanionClient.loadDetailCompanion(id)).targetAmount === money || undefined,
        ),
      );
      if (answer === false) {
        showGeneralErrorDialog();
        void this.records.load(); // it may be higher already than the form knows
      }
      return answer;
    });
    if (isSaved) this.tellOthers();
    return isSaved === true;
  }

  private tellOthers(): void {
    donateTargetChange.broadcast({ donateTargetId: this.ids.donateTargetId, part: "companions" });
  }
}
