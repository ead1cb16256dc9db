import { isNullOrEmpty, isSameText } from "../../../core/formats/validation.ts";
import { Form } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { ask } from "../../../widgets/dialogs/dialogs.tsx";
import { campaigns } from "../../campaign/campaigns.ts";
import type { DonateTarget } from "../../campaign/records.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { userLogged } from "../../profile/UserProfileViewModel.ts";
import { readObject } from "../../things/loadedObject.ts";
import { makeOnce, signOfWords, type MakeOnce } from "../../things/makeOnce.ts";
import { openUserPage } from "../../userPage/routes.ts";
import { DistributionReportClient, type ReportEdit } from "../DistributionReportClient.ts";
import type { DistributionPaid, DistributionReportModel } from "../records.ts";
import { changeSpendings, reportChange } from "../reportChange.ts";
import { reports } from "../reports.ts";
import { spendingAdder } from "../spending/addSpending.ts";
import { isAmount } from "../spending/amounts.ts";
import { SpendingForm } from "../spending/SpendingForm.ts";

/** What a new report tells of itself. A campaign's has neither a name nor a plan of its own. */
export interface ReportValues {
  readonly name?: string;
  /** Digits alone. */
  readonly intendAmount?: string;
  readonly description?: string;
}

export interface ReportDraftOptions {
  /** The campaign whose money is spent. Without it the money is of the user's account. */
  readonly donateTargetId?: string | undefined;
  /** The report that gets another spending, in the place of a new one. */
  readonly reportId?: string | undefined;
  /** What its author had to leave. */
  readonly begun?: ReportDraft | undefined;
}

interface Saved {
  readonly reportId: string;
  readonly spending: DistributionPaid;
}

/** What the user tells of their account's money under that name. */
async function ownReports(called: string): Promise<readonly DistributionReportModel[]> {
  const { id: author } = userLogged() ?? (await UserClient.loadUserProfile());
  const { items } = await DistributionReportClient.getDistributionReport(author, { type: "NOT_ATTACH_TARGET" })();
  const alike = items.filter(({ name }) => name === called);
  return Promise.all(alike.map(({ id }) => DistributionReportClient.distributionReportDetail(id)));
}

/** Only its author knows whether the words in a report are the newer ones. */
const askToAddDescription = (): Promise<boolean> =>
  ask({
    title: t("distribution-report.description-differs-title"),
    message: t("distribution-report.description-differs"),
    okText: t("distribution-report.add-description"),
    cancelText: t("distribution-report.keep-description"),
  });

/** A new report with its first spending, or one more spending of a report. */
export class ReportDraft {
  readonly report: Form<ReportValues>;
  readonly spending = new SpendingForm();
  /** Whose money is spent, as it is known where a new report begins. */
  readonly campaign: DonateTarget | undefined;
  private readonly options: ReportDraftOptions;
  /** There already though its spending failed: saving once more adds to it. */
  private made: DistributionReportModel | undefined;
  /** What the last try to make it has told. */
  private sentDescription: string | undefined;
  private readonly createOnce: MakeOnce<DistributionReportModel>;
  private readonly addSpending: ReturnType<typeof spendingAdder>;

  constructor(options: ReportDraftOptions) {
    const { donateTargetId, begun } = options;
    this.options = options;
    this.createOnce = begun?.createOnce ?? makeOnce<DistributionReportModel>(() => reports.ids);
    this.addSpending = begun?.addSpending ?? spendingAdder();
    this.campaign = begun?.campaign ?? (donateTargetId ? campaigns.get(donateTargetId) : undefined);
    this.report = new Form<ReportValues>({
      checks: ({ name, intendAmount }) =>
        this.isOfAccount
          ? [
              ["name", isNullOrEmpty(name), t("donation.error-not-null")],
              ["intendAmount", !isAmount(intendAmount), t("donation.money-must-larger-than-0")],
            ]
          : [],
      tellsAll: true,
    });
    if (begun) this.takeOver(begun);
  }

  /** Whether something would be lost by leaving. */
  get isChanged(): boolean {
    return this.report.isChanged || this.spending.isChanged;
  }

  /** Whether a report is there that stays, whatever becomes of the spending. */
  get hasReport(): boolean {
    return (this.options.reportId ?? this.made) !== undefined;
  }

  /** Nothing when something is wrong or the photos weren't taken, which the user then knows. */
  save(): Promise<Saved | undefined> {
    return this.report.submit(() =>
      this.spending.submit(async (values) => {
        const reportId = this.options.reportId ?? (await this.makeReport());
        const spending = await changeSpendings(reportId, () => this.addSpending(reportId, values));
        return spending && { reportId, spending };
      }),
    );
  }

  dispose(): void {
    this.report.dispose();
    this.spending.dispose();
  }

  private takeOver({ report, spending, made, sentDescription }: ReportDraft): void {
    const { kind, ...filledIn } = spending.state.values;
    this.made = made;
    this.sentDescription = sentDescription;
    this.report.change(report.state.values);
    if (kind) this.spending.chooseKind(kind);
    this.spending.change(filledIn);
  }

  private get isOfAccount(): boolean {
    return !this.options.donateTargetId && !this.options.reportId;
  }

  private get told(): Required<ReportValues> {
    const { name = "", intendAmount = "", description = "" } = this.report.state.values;
    return { name, intendAmount, description };
  }

  private async makeReport(): Promise<string> {
    this.made ??= await this.findReport(this.sentDescription !== undefined);
    this.made ??= await this.create(this.told);
    const { name, intendAmount, description } = this.told;
    await this.correct(this.isOfAccount ? { name, description, intendAmount: Number(intendAmount) } : { description });
    return this.made.id;
  }

  private async create(told: Required<ReportValues>): Promise<DistributionReportModel> {
    const { donateTargetId } = this.options;
    const type = donateTargetId ? "DONATE_TARGET" : "USER";
    this.sentDescription = told.description;
    const report = await this.createOnce(
      () => DistributionReportClient.createDistributionReport({ type, ...told, donateTargetId }),
      {
        explainedBy: "any refusal",
        newest: async () =>
          donateTargetId ? [await this.findReport()].filter((each) => !!each) : ownReports(told.name),
        signOf: ({ name, intendAmount, totalAmountSpent, description }) => {
          if (donateTargetId) return "own"; // a campaign has one
          if (intendAmount !== Number(told.intendAmount) || totalAmountSpent !== 0) return undefined;
          return signOfWords([[told.name, name]], [[told.description, description]]);
        },
        look: () => void openUserPage({ userId: userLogged()!.id }),
        says: told,
        edit: (made) => async () => made, // `correct` does
      },
    );
    reports.keepChanged(report);
    if (donateTargetId) campaigns.change(donateTargetId, { distributionReportId: report.id });
    reportChange.broadcast({ reportId: report.id });
    return report;
  }

  /**
   * A campaign has one report. It can be there by now: made on another phone, or by a try whose answer got lost. What that
   * has told may have been corrected since, `maybeCorrected`.
   */
  private async findReport(maybeCorrected = false): Promise<DistributionReportModel | undefined> {
    const { donateTargetId } = this.options;
    if (!donateTargetId) return undefined;
    const { distributionReportId } = await readObject("donateTarget", donateTargetId);
    if (!distributionReportId) return undefined;
    const report = await DistributionReportClient.distributionReportDetail(distributionReportId);
    reports.keepWhole(report);
    const theirs = report.description ?? "";
    const { description: typed } = this.report.state.values;
    this.report.prefill({ description: theirs });
    const isTheirs = [typed, this.sentDescription].every((own) => !isSameText(own, theirs));
    if (!typed || !isTheirs) return report;
    const isAdded = !maybeCorrected || (await askToAddDescription());
    this.report.write({ description: isAdded ? [theirs, typed].filter(Boolean).join("\n") : theirs });
    return report;
  }

  /** Takes over what was edited since the report was made. All else stays as another phone may have left it. */
  private async correct(told: ReportEdit): Promise<void> {
    const known = this.made!;
    const edits = Object.entries(told).filter(([field, value]) => (known[field as keyof ReportEdit] ?? "") !== value);
    if (edits.length === 0) return;
    const changes: ReportEdit = Object.fromEntries(edits);
    const edit = async () => ({ ...(await DistributionReportClient.distributionReportDetail(known.id)), ...changes });
    await DistributionReportClient.editDetail(known.id, edit);
    this.made = { ...known, ...changes };
    reports.change(known.id, changes);
  }
}
