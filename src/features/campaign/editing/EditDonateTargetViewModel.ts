import { isTextChanged } from "../../../core/formats/validation.ts";
import { logError } from "../../../core/log.ts";
import { BusinessException, OutdatedException, partlySaved } from "../../../core/server/failures.ts";
import { Form } from "../../../core/state/Form.ts";
import type { Loaded } from "../../../core/state/Loaded.ts";
import { t } from "../../../core/texts.ts";
import { inTurn } from "../../../core/timing/inTurn.ts";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { homeFeedViewModelProvider } from "../../feed/HomeFeedViewModel.ts";
import { whenGone } from "../../things/gone.ts";
import { loadedObject } from "../../things/loadedObject.ts";
import { campaigns } from "../campaigns.ts";
import { DonateClient } from "../DonateClient.ts";
import { donateTargetChange } from "../donateTargetChange.ts";
import { informationChecks, informationOf, sentInformation, type Information } from "../information/information.ts";
import { normalizeSyntax, syntaxError, syntaxRefusals } from "../information/syntax.ts";
import type { DonateTarget } from "../records.ts";

export interface Receiving {
  /** The text that transfers to it begin with. */
  readonly syntax?: string;
  /** It takes no money for now. */
  readonly paused: boolean;
}

const receivingOf = ({ syntax, paused }: DonateTarget): Partial<Receiving> => ({
  syntax: syntax ?? undefined,
  paused: paused ?? false,
});

/** What a campaign's owner changes about it. It starts as any list has brought the campaign, and takes in the newest. */
export class EditDonateTargetViewModel {
  /** Draw `useRecord(campaigns, value)`. */
  readonly campaign: Loaded<DonateTarget>;
  readonly information: Form<Information>;
  readonly receiving: Form<Receiving>;
  readonly id: string;

  /** Goes on with what its owner had to leave, if that is given. */
  constructor(id: string, begun?: EditDonateTargetViewModel) {
    this.id = id;
    this.campaign = loadedObject("donateTarget", id);
    const known = this.campaign.state.value;
    this.information = new Form<Information>({
      initial: known && informationOf(known),
      checks: (values) => informationChecks(values, campaigns.get(id)?.targetAmount),
    });
    this.receiving = new Form<Receiving>({
      initial: known && receivingOf(known),
      checks: ({ syntax = "" }) => {
        const error = syntaxError(syntax);
        return error === undefined ? [] : [["syntax", true, error]];
      },
    });
    if (!begun) return;
    this.information.change(begun.information.edits);
    this.receiving.change(begun.receiving.edits);
  }

  dispose(): void {
    for (const part of [this.campaign, this.information, this.receiving]) part.dispose();
  }

  /** Whether something would be lost by leaving. */
  get isChanged(): boolean {
    return this.information.isChanged || this.receiving.isChanged;
  }

  async load(): Promise<void> {
    await this.campaign.load();
    const { value, hasArrived } = this.campaign.state;
    if (!value || !hasArrived) return;
    const [information, receiving] = [informationOf(value), receivingOf(value)];
    this.information.prefill(information);
    this.receiving.prefill(receiving);
    // Somebody has given since the campaign was last known: what was typed before that was known no longer counts.
    const { name, targetAmount } = information;
    if (!value.canUpdate) this.information.change({ name, targetAmount });
    if (!value.canUpdateSyntax) this.receiving.change({ syntax: receiving.syntax });
  }

  /** True once the server has taken the changes. What is wrong, the user then knows. */
  async save(): Promise<boolean> {
    const codeRefusals = syntaxRefusals((error) => this.receiving.refuse("syntax", error));
    const changed = await this.information.submit(() =>
      this.receiving.submit(() =>
        attempt(() => inTurn(`campaign ${this.id}`, () => this.send(Object.keys(codeRefusals))), {
          ...codeRefusals,
          ...whenGone({ kind: "donateTarget", record: this }),
          "invalid-end-time": () => this.information.refuse("endDate", t("donation.invalid-endtime")),
        }),
      ),
    );
    if (!changed) return false;
    const home = homeFeedViewModelProvider.read();
    home.updateFeed({ kind: "donateTarget", record: changed });
    void home.feed.renew();
    donateTargetChange.broadcast({ donateTargetId: this.id, part: "campaign" });
    return true;
  }

  /** The code is to be another one than before. */
  get isSyntaxChanged(): boolean {
    return isTextChanged(campaigns.get(this.id)?.syntax, this.receiving.state.values.syntax);
  }

  /** Only what is wrong with the code itself stops the user here. Of all else, saving will tell. */
  private async checkSyntax(syntax: string, wrong: readonly string[]): Promise<void> {
    try {
      await DonateClient.checkSyntax(syntax, this.id);
    } catch (failure) {
      const isWrong = failure instanceof BusinessException && wrong.includes(failure.errorCode);
      if (isWrong || failure instanceof OutdatedException) throw failure; // nobody may be signed in any more who could save
      logError("The code of a campaign wasn't checked", failure);
    }
  }

  /**
   * All of it is saved at once, and someone else may have paused the campaign or changed its code since the form was filled:
   * what nobody has edited here stays as they left it.
   */
  private async withNewest() {
    const newest = await DonateClient.getDonateTarget(this.id);
    const { syntax, paused } = this.receiving.prefill(receivingOf(newest));
    const information = sentInformation(this.information.prefill(informationOf(newest)));
    return { ...information, syntax: syntax?.trim() ?? null, paused };
  }

  private async send(wrongCodes: readonly string[]): Promise<DonateTarget> {
    const syntax = normalizeSyntax(this.receiving.state.values.syntax ?? "");
    if (syntax !== "") this.receiving.write({ syntax });
    await this.withNewest(); // what is saved elsewhere during the first steps stays
    if (syntax !== "") await this.checkSyntax(syntax, wrongCodes);
    const { banner } = this.information.state.values;
    if (banner) {
      campaigns.keepChanged(await DonateClient.updateDonateTargetBanner(this.id, banner));
      // It is saved, whatever becomes of the rest: another try would send it over one that came since.
      this.information.write({ banner: undefined });
    }
    const updated = await DonateClient.updateDonateTargetInfo(this.id, () => this.withNewest()).catch(
      (failure: unknown) => {
        throw banner ? partlySaved(failure) : failure;
      },
    );
    // It is saved now, whether or not it can be read again.
    return DonateClient.getDonateTargetById(this.id).catch(() => updated);
  }
}
