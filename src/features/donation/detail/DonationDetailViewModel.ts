import { logError } from "../../../core/log.ts";
import { withoutTrace } from "../../../core/records/users.ts";
import { Form } from "../../../core/state/Form.ts";
import { LoadedForPage, type Loaded } from "../../../core/state/Loaded.ts";
import { whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { campaigns } from "../../campaign/campaigns.ts";
import type { OwnTarget } from "../../campaign/routes.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { readObject } from "../../things/loadedObject.ts";
import type { DonateResponse } from "../records.ts";
import { tellDonationChange } from "../tellDonationChange.ts";

/** What the receiver has to say about it. */
export interface Remark {
  readonly note: string;
  readonly selectedDonateTarget?: OwnTarget | undefined;
}

const remarkOf = ({ description, donateTarget }: DonateResponse): Remark => ({
  note: description?.trim() ?? "",
  selectedDonateTarget: donateTarget ?? undefined,
});

/** One donation. Who has received it notes something down, and says which campaign it is for. */
export class DonationDetailViewModel extends Form<Remark> {
  readonly donateResponse: Loaded<DonateResponse>;
  private readonly id: string;

  /** Goes on with what the receiver had to leave, if that is given. */
  constructor(id: string, begun: Partial<Remark> = {}) {
    super();
    this.id = id;
    this.donateResponse = new LoadedForPage(() => this.read());
    this.change(begun);
  }

  override dispose(): void {
    super.dispose();
    this.donateResponse.dispose();
  }

  private async read(): Promise<DonateResponse> {
    const donation = withoutTrace(await UserClient.getDonateResponseById(this.id));
    const { donateTarget } = donation;
    this.prefill(remarkOf(donation));
    // A donation may tell no more of it than its name.
    if (donateTarget && !campaigns.isWhole(donateTarget.id)) {
      readObject("donateTarget", donateTarget.id).catch((failure: unknown) =>
        logError("The campaign of a donation", failure),
      );
    }
    return donation;
  }

  /** True once the server has taken it. Throws when it hasn't, or when there is no campaign, which it needs. */
  async save(): Promise<boolean> {
    const isSaved = await this.submit((remark) => whileLoading(() => this.send(remark)));
    return isSaved === true;
  }

  private async send({ note, selectedDonateTarget: target }: Remark): Promise<true> {
    if (!target) throw new Error("A donation without a campaign");
    let sent = { description: note, donateTargetId: target.id };
    let before: string | undefined;
    await UserClient.updateDonateResponse(this.id, async () => {
      const newest = await UserClient.getDonateResponseById(this.id);
      before ??= newest.donateTarget?.id;
      const said = this.prefill(remarkOf(newest));
      sent = { description: said.note.trim(), donateTargetId: said.selectedDonateTarget?.id ?? target.id };
      return sent;
    });

    // From here on it is done, whatever becomes of what shows it.
    this.write({ note: sent.description });
    this.settle();
    const { donateTargetId } = sent;
    const from = before;
    const isMoved = from !== undefined && from !== donateTargetId;
    const donateTargetIds = isMoved ? [from, donateTargetId] : [donateTargetId];
    tellDonationChange({ donateTargetIds, moved: isMoved ? { id: this.id, from } : undefined });
    await this.donateResponse.load();
    return true;
  }
}
