import { logError } from "../../../core/log.ts";
import { withoutTrace } from "../../../core/records/users.ts";
import { editedSince } from "../../../core/state/editedSince.ts";
import { ViewModel } from "../../../core/state/ViewModel.ts";
import { campaigns } from "../../campaign/campaigns.ts";
import { DonateClient } from "../../campaign/DonateClient.ts";
import type { OwnTarget } from "../../campaign/routes.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { readObject } from "../../things/loadedObject.ts";
import type { DonateResponse } from "../records.ts";
import { tellDonationChange } from "../tellDonationChange.ts";

/** What the receiver has to say about it. */
export type Remark = Pick<DonationDetailState, "note" | "selectedDonateTarget">;

interface DonationDetailState {
  /** As it was last loaded. */
  readonly donateResponse: DonateResponse | undefined;
  readonly failure: unknown;
  readonly selectedDonateTarget: OwnTarget | undefined;
  /** As it is typed. */
  readonly note: string;
  /** What the server has. */
  readonly saved: { readonly note: string; readonly donateTargetId: string | undefined };
}

/** One donation. Who has received it notes something down, and says which campaign it is for. */
export class DonationDetailViewModel extends ViewModel<DonationDetailState> {
  private readonly id: string;
  private begun: Remark | undefined;
  private edited = editedSince<{ readonly note: string; readonly donateTargetId: string }>({});

  /** Goes on with what the receiver had to leave, if that is given. */
  constructor(id: string, begun?: Remark) {
    super({
      donateResponse: undefined,
      failure: undefined,
      selectedDonateTarget: undefined,
      note: "",
      saved: { note: "", donateTargetId: undefined },
    });
    this.id = id;
    this.begun = begun;
  }

  static isChanged({ note, selectedDonateTarget, saved }: DonationDetailState): boolean {
    return note !== saved.note || selectedDonateTarget?.id !== saved.donateTargetId;
  }

  async loadData(): Promise<void> {
    this.update({ failure: undefined });
    try {
      await this.read();
    } catch (failure) {
      this.update({ failure });
    }
  }

  private async read(): Promise<void> {
    const donation = withoutTrace(await this.ask(() => UserClient.getDonateResponseById(this.id)));
    const { description, donateTarget } = donation;
    const note = description?.trim() ?? "";
    this.update({
      donateResponse: donation,
      note,
      selectedDonateTarget: donateTarget ?? undefined,
      saved: { note, donateTargetId: donateTarget?.id },
      ...this.begun,
    });
    this.edited = editedSince({ note, ...(donateTarget && { donateTargetId: donateTarget.id }) });
    this.begun = undefined;
    // A donation may tell no more of it than its name.
    if (donateTarget && !campaigns.isWhole(donateTarget.id)) {
      readObject("donateTarget", donateTarget.id, DonateClient.getDonateTarget).catch((failure: unknown) =>
        logError("The campaign of a donation", failure),
      );
    }
  }

  onTextChange(note: string): void {
    this.update({ note });
  }

  selectDonateTarget(selectedDonateTarget: OwnTarget): void {
    this.update({ selectedDonateTarget });
  }

  /** Throws when the server hasn't taken it, or when there is no campaign, which it needs. */
  async save(): Promise<void> {
    const { selectedDonateTarget: target, note: typed } = this.state;
    if (!target) throw new Error("A donation without a campaign");
    let sent = { note: typed.trim(), donateTargetId: target.id };
    const sentWith = this.edited(sent);
    let before: string | undefined;
    await UserClient.updateDonateResponse(this.id, async () => {
      const { description, donateTarget } = await UserClient.getDonateResponseById(this.id);
      before ??= donateTarget?.id;
      const newest = { note: description?.trim() ?? "", donateTargetId: donateTarget?.id ?? target.id };
      sent = sentWith(newest);
      return { description: sent.note, donateTargetId: sent.donateTargetId };
    });
    const { note, donateTargetId } = sent;
    const from = before;

    // From here on it is done, whatever becomes of what shows it.
    this.update({ note, saved: { note, donateTargetId } });
    const isMoved = from !== undefined && from !== donateTargetId;
    const donateTargetIds = isMoved ? [from, donateTargetId] : [donateTargetId];
    tellDonationChange({ donateTargetIds, moved: isMoved ? { id: this.id, from } : undefined });
    await this.read().catch((failure: unknown) => logError("A donation that was updated", failure));
  }
}
