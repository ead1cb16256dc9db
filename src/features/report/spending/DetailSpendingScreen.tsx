import { useEffect, useState, type ReactNode } from "react";
import IconEdit from "~icons/tabler/pencil";
import IconRemove from "~icons/tabler/trash";
import { useMayLeave, useRoute } from "../../../core/navigation/navigator.ts";
import { LoadedForPage } from "../../../core/state/Loaded.ts";
import { useRecord } from "../../../core/state/Records.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { PrimaryIconButton } from "../../../widgets/buttons/PrimaryIconButton.tsx";
import { attempt, isDone, type Refusals } from "../../../widgets/dialogs/attempt.ts";
import { confirmCloseDialog } from "../../../widgets/dialogs/confirmClose.ts";
import { ask } from "../../../widgets/dialogs/dialogs.tsx";
import { unlessLeft } from "../../../widgets/dialogs/loading.tsx";
import { showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { tellGone } from "../../../widgets/dialogs/tellGone.ts";
import { useIsKeyboardOpen } from "../../../widgets/fields/useIsKeyboardOpen.ts";
import { errorScreenType } from "../../../widgets/pages/errorScreenType.ts";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import { useIsMe } from "../../profile/UserProfileViewModel.ts";
import { whenChosenGone } from "../../situation/choosing/whenChosenGone.ts";
import { LoadedRecord } from "../LoadedRecord.tsx";
import type { DistributionPaid } from "../records.ts";
import { openDetailSpending } from "../routes.ts";
import { spendings } from "../spendings.ts";
import { loadSpending } from "./loadSpending.ts";
import { removeSpending, triesSince, updateSpending } from "./saveSpending.ts";
import { SpendingDetails } from "./SpendingDetails.tsx";
import { SpendingFields } from "./SpendingFields.tsx";
import { SpendingForm, valuesOf, type SpendingValues } from "./SpendingForm.ts";

const CONTENT = "flex min-h-0 grow flex-col gap-4 overflow-y-auto px-4 pt-2 pb-8";

interface Begun {
  readonly spending: DistributionPaid;
  /** What its author had changed when they had to leave. */
  readonly edits?: Partial<SpendingValues>;
  /** What knows of their tries so far. */
  readonly tries?: ReturnType<typeof triesSince>;
}

/** What its author has removed on another phone leaves whoever shows it, and they are told why. */
const whenGone = (spendingId: string): Refusals => ({
  "invalid-expenditure-id": () => {
    spendings.remove(spendingId);
    tellGone();
  },
});

interface EditedProps extends Begun {
  readonly reportId: string;
}

/** There is no way back to reading: who has begun to change it saves it, removes it or leaves. */
function EditedSpending({ reportId, spending, edits, tries: begun }: EditedProps): ReactNode {
  const route = useRoute<boolean>();
  const form = useOwnViewModel(() => new SpendingForm(spending, edits));
  const [tries] = useState(() => begun ?? triesSince(valuesOf(spending)));
  const isTyping = useIsKeyboardOpen();
  useMayLeave(
    () =>
      !form.isChanged ||
      confirmCloseDialog({
        title: t("donation.confirm-quit-edit-spending-title"),
        message: t("donation.confirm-quit-edit-spending-message"),
        okText: t("base.quit"),
      }),
  );
  useGoesOnAfterLogin(() =>
    form.isChanged
      ? () => openDetailSpending({ spendingId: spending.id, reportId, begun: { spending, edits: form.edits, tries } })
      : undefined,
  );

  const save = async () => {
    const updated = await attempt(
      () => form.submit((values) => updateSpending(reportId, spending, values, tries)),
      { ...whenGone(spending.id), ...whenChosenGone(form.state.values.situations) },
      t("donation.update-expenditure-failure"),
    );
    if (!updated) return;
    showToastSuccessMessage(t("donation.update-expenditure-success"));
    route.close();
  };

  const remove = async () => {
    const isMeant = await ask({
      title: t("donation.remove-spending-title"),
      message: t("donation.remove-spending-message"),
      okText: t("search.delete"),
      cancelText: t("base.cancel"),
    });
    if (!isMeant) return;
    const words = t("donation.remove-expenditure-failure");
    if (!(await isDone([removeSpending, reportId, spending], {}, words))) return;
    showToastSuccessMessage(t("donation.remove-expenditure-success"));
    route.close(true);
  };

  return (
    <>
      <MAppBar
        title={t("donation.edit-spending")}
        actions={
          <div className="px-4">
            <PrimaryIconButton icon={IconRemove} label={t("donation.delete-spending")} onTap={() => void remove()} />
          </div>
        }
      />
      <div className={CONTENT}>
        <SpendingFields form={form} />
      </div>
      {!isTyping && (
        <div className="shrink-0 px-4 pb-safe">
          <div className="py-3">
            <PrimaryButton text={t("base.save")} padding="px-4 py-3.5" onPressed={() => void save()} />
          </div>
        </div>
      )}
    </>
  );
}

interface Props {
  readonly spendingId: string;
  /** The report that it stands in. */
  readonly reportId: string;
  readonly begun?: Begun;
}

/** All that is told of a spending. Who wrote it down can change or remove it. */
export default function DetailSpendingScreen({ spendingId, reportId, begun }: Props): ReactNode {
  const model = useOwnViewModel(
    () => new LoadedForPage(() => loadSpending(reportId, spendingId), spendings.get(spendingId)),
  );
  const { value, failure } = useViewState(model, (state) => state);
  const spending = useRecord(spendings, value);
  const isMine = useIsMe(spending?.user?.id);
  const [edited, edit] = useState(begun);
  useEffect(() => void model.load(), [model]);
  if (edited) return <EditedSpending reportId={reportId} {...edited} />;

  /** What is known may be old by now, or lack something: saving it would undo what has changed since. */
  const beginEditing = () =>
    attempt(
      async () => edit({ spending: await unlessLeft(loadSpending(reportId, spendingId)) }),
      whenGone(spendingId),
      t("base.fail_to_load"),
    );
  return (
    <>
      <MAppBar
        title={t("donation.detail-spending")}
        actions={
          isMine &&
          errorScreenType(failure) !== "NOT_FOUND" && (
            <div className="px-4">
              <PrimaryIconButton icon={IconEdit} label={t("base.edit")} onTap={() => void beginEditing()} />
            </div>
          )
        }
      />
      <LoadedRecord of={model} records={spendings} onReload={() => void model.load()}>
        {(newest) => (
          <div className={CONTENT}>
            <SpendingDetails spending={newest} />
          </div>
        )}
      </LoadedRecord>
    </>
  );
}
