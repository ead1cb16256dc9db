import type { ReactNode } from "react";
import IconRemove from "~icons/tabler/trash";
import { formatServerDate } from "../../../core/formats/dates.ts";
import { navigator, useMayLeave, useRoute } from "../../../core/navigation/navigator.ts";
import { sessionNumber } from "../../../core/server/session.ts";
import { useField } from "../../../core/state/Form.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { confirmCloseDialog } from "../../../widgets/dialogs/confirmClose.ts";
import { ask } from "../../../widgets/dialogs/dialogs.tsx";
import { unlessLeft } from "../../../widgets/dialogs/loading.tsx";
import { MDatePickerField } from "../../../widgets/fields/MDatePickerField.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { useIsKeyboardOpen } from "../../../widgets/fields/useIsKeyboardOpen.ts";
import { ViewMapWidget } from "../../../widgets/map/ViewMapWidget.tsx";
import { ToEdit } from "../../../widgets/pages/ToEdit.tsx";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import { AddressField } from "../../map/AddressField.tsx";
import { CoverInput } from "../../media/inputs/CoverInput.tsx";
import { userLogged } from "../../profile/UserProfileViewModel.ts";
import { objectToEdit } from "../../things/loadedObject.ts";
import type { CharityJourneyModel } from "../records.ts";
import { openAddCharityJourney, openDetailCharityJourney } from "../routes.ts";
import { offerToShare } from "../shareCharity.tsx";
import { AddCharityJourneyViewModel, deleteJourney } from "./AddCharityJourneyViewModel.ts";

interface NewStop {
  readonly donateTargetId: string;
  /** No stop can be older than the campaign. */
  readonly campaignCreatedTime: string;
  /** The whole journey takes the editor's place afterwards. */
  readonly showsJourney: boolean;
}

interface BegunProps {
  /** What its owner had to leave. */
  readonly begun?: AddCharityJourneyViewModel | undefined;
}

interface FieldsProps {
  readonly model: AddCharityJourneyViewModel;
  readonly journey?: CharityJourneyModel | undefined;
  readonly firstDate?: Date | undefined;
}

/** Where and when a stop is can't be changed later on. */
function Fields({ model: { form }, journey, firstDate }: FieldsProps): ReactNode {
  const isNew = !journey;
  const place = useField(form, "place");
  return (
    <div className="flex min-h-0 grow flex-col gap-4 overflow-y-auto pb-4">
      <CoverInput
        {...useField(form, "thumbnail")}
        photo={journey?.thumbnail}
        buttonText={t("post.chose_cover_image")}
        sheetButtonText={t("post.select")}
      />
      <div className="flex flex-col gap-4 px-4">
        <MTextFormField
          {...useField(form, "title")}
          labelText={t("base.title")}
          hintText={t("base.max-255-char")}
          maxLength={255}
          textCapitalization="sentences"
          textInputAction="done"
          showRequired
        />
        <MDatePickerField
          {...useField(form, "startDate")}
          labelText={t("journey.arrival-date")}
          hintText={t("base.date-picker-placeholder")}
          initDate={firstDate}
          firstDate={firstDate}
          enabled={isNew}
          showRequired
        />
        <AddressField
          {...place}
          enabled={isNew}
          labelText={t("journey.destination")}
          hintText={t("journey.hint-destination")}
          showRequired
        />
        <MTextFormField
          {...useField(form, "description")}
          labelText={t("journey.description-journey")}
          hintText={t("base.max-2000-char")}
          maxLength={2000}
          maxLines={8}
          minLines={3}
          textCapitalization="sentences"
        />
        <ViewMapWidget position={place.value?.position} />
      </div>
    </div>
  );
}

function useLeaveQuestion(model: AddCharityJourneyViewModel): void {
  useMayLeave(
    () =>
      !model.form.isChanged ||
      confirmCloseDialog({
        title: t("journey.confirm-quit-create-charity-journey-title"),
        message: t("journey.confirm-quit-create-charity-journey-message"),
        okText: t("base.quit"),
      }),
  );
}

function NewStopEditor({ begun, ...stop }: NewStop & BegunProps): ReactNode {
  const { donateTargetId, campaignCreatedTime, showsJourney } = stop;
  const route = useRoute();
  const model = useOwnViewModel(() => new AddCharityJourneyViewModel(donateTargetId, undefined, begun));
  useLeaveQuestion(model);
  useGoesOnAfterLogin(() =>
    model.form.isChanged ? () => openAddCharityJourney({ ...stop, begun: model }) : undefined,
  );
  const create = async () => {
    // Their sign-in may run out meanwhile.
    const [session, ownerId] = [sessionNumber(), userLogged()?.id];
    const created = await model.save();
    if (!created) return;
    // Who has gone on to something else isn't taken away from it.
    // Nor is who no longer waits until it is shared kept in the editor of what is there already.
    if (navigator.topPage === route) await unlessLeft(offerToShare(created)).catch(() => {});
    if (showsJourney && (navigator.topPage === route || session !== sessionNumber()))
      void openDetailCharityJourney({ donateTargetId, campaignCreatedTime, ownerId });
    route.close();
  };
  return (
    <>
      <MAppBar
        title={t("journey.add-new-charity-journey")}
        actions={
          <button type="button" onClick={() => void create()} className="text-title-small min-h-10 px-4 text-14">
            {t("base.create")}
          </button>
        }
      />
      <Fields model={model} firstDate={formatServerDate(campaignCreatedTime)} />
    </>
  );
}

function StopEditor({ journey, begun }: BegunProps & { readonly journey: CharityJourneyModel }): ReactNode {
  const route = useRoute();
  const donateTargetId = journey.donateTargetId ?? journey.donateTarget?.id ?? "";
  const model = useOwnViewModel(() => new AddCharityJourneyViewModel(donateTargetId, journey, begun));
  const isTyping = useIsKeyboardOpen();
  useLeaveQuestion(model);
  useGoesOnAfterLogin(() =>
    model.form.isChanged ? () => openAddCharityJourney({ journeyId: journey.id, begun: model }) : undefined,
  );
  const save = async () => {
    if (await model.save()) route.close();
  };
  const askToDelete = async () => {
    const agrees = await ask({
      title: t("journey.confirm-quit-delete-charity-journey-title"),
      message: t("journey.confirm-quit-delete-charity-journey-message"),
      okText: t("search.delete"),
      cancelText: t("base.cancel"),
    });
    // The page of the stop beneath then closes by itself.
    if (agrees && (await deleteJourney(journey, donateTargetId))) route.close();
  };
  return (
    <>
      <MAppBar
        title={t("journey.edit-charity-journey")}
        actions={
          <button
            type="button"
            aria-label={t("search.delete")}
            onClick={() => void askToDelete()}
            className="px-4 py-2.5 text-primary"
          >
            <IconRemove className="size-5" />
          </button>
        }
      />
      <Fields model={model} journey={journey} />
      {!isTyping && (
        <div className="shrink-0 px-4 pb-safe">
          <div className="flex py-3">
            <PrimaryButton text={t("base.save")} onPressed={() => void save()} />
          </div>
        </div>
      )}
    </>
  );
}

/** Where the owner of a campaign records a stop of its journey, or changes the one of that id. */
export default function AddCharityJourneyScreen(
  props: BegunProps & (NewStop | { readonly journeyId: string }),
): ReactNode {
  if (!("journeyId" in props)) return <NewStopEditor {...props} />;
  const { journeyId, begun } = props;
  return (
    <ToEdit title={t("journey.edit-charity-journey")} load={() => objectToEdit("journey", journeyId)}>
      {(journey) => <StopEditor journey={journey} begun={begun} />}
    </ToEdit>
  );
}
