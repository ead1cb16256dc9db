import { editedSince } from "../../../core/state/editedSince.ts";
import { ViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import type { Refusals } from "../../../widgets/dialogs/attempt.ts";
import { waitsAgain } from "../../../widgets/dialogs/loading.tsx";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { stillThere } from "../../campaign/campaigns.ts";
import type { DonateTarget } from "../../campaign/records.ts";
import { openSearchTargetDonation, type ChosenTarget, type OwnTarget } from "../../campaign/routes.ts";
import type { BankAccountTransaction } from "../../statement/records.ts";
import { openChooseDebitCredit, type ChosenTransaction } from "../../statement/routes.ts";
import { GONE } from "../../things/gone.ts";
import type { Says } from "../../things/makeOnce.ts";

interface AttachmentsState {
  readonly selectedDonateTarget: OwnTarget | undefined;
  readonly selectedAccountTransaction: BankAccountTransaction | undefined;
}

/** What has attachments already. */
export interface Published {
  readonly donateTarget?: (OwnTarget & Pick<DonateTarget, "deleted">) | null | undefined;
  readonly bankAccountTransaction?: BankAccountTransaction | null | undefined;
}

/** What something is about, as requests name it. A campaign may have been deleted since it was chosen. */
export const idsOf = ({ donateTarget, bankAccountTransaction }: Published) => ({
  donateTargetId: stillThere(donateTarget)?.id,
  bankAccountTransactionId: bankAccountTransaction?.id,
});
type Ids = ReturnType<typeof idsOf>;

/**
 * The one campaign and the one bank transaction of its author's that something is about. An editor makes it, draws
 * `ButtonAddTarget` and `AttachmentLine` with it, and sends its `ids`.
 */
export class Attachments extends ViewModel<AttachmentsState> {
  private readonly campaignBefore: string | undefined;
  private readonly edited: ReturnType<typeof editedSince<Ids>>;

  /** Goes on with what was chosen in another editor, if there is one. */
  constructor(of?: Published, begun?: Attachments) {
    const selectedDonateTarget = stillThere(of?.donateTarget);
    super(
      begun?.state ?? {
        selectedDonateTarget,
        selectedAccountTransaction: of?.bankAccountTransaction ?? undefined,
      },
    );
    this.campaignBefore = selectedDonateTarget?.id;
    this.edited = begun?.edited ?? editedSince<Ids>(idsOf(of ?? {}));
  }

  /** Who leaves an editor is asked about the campaign, but about no transaction, which is chosen again in no time. */
  get isCampaignChanged(): boolean {
    return this.state.selectedDonateTarget?.id !== this.campaignBefore;
  }

  get ids(): Ids {
    const { selectedDonateTarget: donateTarget, selectedAccountTransaction: bankAccountTransaction } = this.state;
    return idsOf({ donateTarget, bankAccountTransaction });
  }

  /** The same for an edit, with what another phone has chosen meanwhile: see `editedSince`. It may have been `sent` before. */
  idsSince(sent?: Says): (newest: Published) => Ids {
    const { donateTargetId, bankAccountTransactionId } = (sent ?? {}) as Partial<Ids>;
    const edited = sent ? editedSince<Ids>({ donateTargetId, bankAccountTransactionId }) : this.edited;
    const idsWith = edited(this.ids);
    return (newest) => idsWith(idsOf(newest));
  }

  /** The server may be the first to know that the campaign was deleted. Another try goes without it. */
  readonly refusals: Refusals = {
    [GONE.donateTarget]: () => {
      this.update({ selectedDonateTarget: undefined });
      showErrorMessage(t("post.attached-target-deleted"));
    },
  };

  readonly handleClickToAddGoal = async (): Promise<void> => {
    if (waitsAgain()) return;
    const selectedTarget = this.state.selectedDonateTarget;
    const chosen = await openSearchTargetDonation<ChosenTarget>({ selectedTarget });
    if (chosen) this.update({ selectedDonateTarget: chosen.selected });
  };

  readonly handleClickToAddStatement = async (): Promise<void> => {
    if (waitsAgain()) return;
    const selected = this.state.selectedAccountTransaction;
    const chosen = await openChooseDebitCredit<ChosenTransaction>({ selected });
    if (chosen) this.update({ selectedAccountTransaction: chosen.selected });
  };
}
