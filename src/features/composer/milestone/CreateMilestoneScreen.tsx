import type { ReactNode } from "react";
import { useField } from "../../../core/state/Form.ts";
import { useOwnViewModel } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MDatePickerField } from "../../../widgets/fields/MDatePickerField.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { ToEdit } from "../../../widgets/pages/ToEdit.tsx";
import { MilestoneClient } from "../../journey/MilestoneClient.ts";
import type { MilestoneModel } from "../../journey/records.ts";
import { objectToEdit } from "../../things/loadedObject.ts";
import { confirmCloseMilestone } from "../confirmClose.ts";
import { CoveredFields } from "../CoveredFields.tsx";
import { Editor } from "../Editor.tsx";
import { openCreateMilestone } from "../routes.ts";
import { MilestonePostEditorViewModel } from "./MilestonePostEditorViewModel.ts";

const confirmCloseNew = () =>
  confirmCloseMilestone({
    title: t("post.confirm-quit-create-milestone-title"),
    message: t("post.confirm-quit-create-milestone-description"),
  });

const confirmCloseEdited = () =>
  confirmCloseMilestone({
    title: t("donation.confirm-quit-update-title"),
    message: t("post.confirm-quit-update-milestone-description"),
    okText: t("base.quit"),
  });

/** A few words that help with the field above them. */
function Help({ text }: { readonly text: string }): ReactNode {
  return <p className="text-headline-small -mt-2">{text}</p>;
}

function Fields({ model }: { readonly model: MilestonePostEditorViewModel }): ReactNode {
  const cover = useField(model, "cover");
  return (
    <CoveredFields
      attachments={model.attachments}
      cover={{ ...cover, photo: model.milestone?.photo, sheetButtonText: t("post.select") }}
    >
      <MTextFormField
        {...useField(model, "name")}
        labelText={t("base.title")}
        hintText={t("base.max-255-char")}
        maxLength={255}
        textCapitalization="sentences"
        textInputAction="next"
      />
      <Help text={t("base.example-milestone")} />
      <MDatePickerField
        {...useField(model, "milestoneTime")}
        labelText={t("base.date")}
        hintText={t("base.date-picker-placeholder")}
        showClose={false}
      />
      <MTextFormField
        {...useField(model, "story")}
        labelText={t("base.story")}
        hintText={t("base.max-1000-char")}
        maxLength={1000}
        maxLines={4}
        textCapitalization="sentences"
      />
      <Help text={t("base.description-story")} />
    </CoveredFields>
  );
}

interface BegunProps {
  /** What its author had to leave. */
  readonly begun?: MilestonePostEditorViewModel | undefined;
}

function MilestoneEditor({ milestone, begun }: BegunProps & { readonly milestone?: MilestoneModel }): ReactNode {
  const model = useOwnViewModel(() => new MilestonePostEditorViewModel(milestone, begun));
  return (
    <Editor
      model={model}
      title={t(milestone ? "post.update-new-milestone" : "post.create-new-milestone")}
      action={milestone && t("post.edit-milestone-action")}
      confirmClose={milestone ? confirmCloseEdited : confirmCloseNew}
      openAgain={() => openCreateMilestone({ ...(milestone && { milestoneId: milestone.id }), begun: model })}
    >
      <Fields model={model} />
    </Editor>
  );
}

/** Where somebody records a day worth remembering, or changes the milestone of that id. */
export default function CreateMilestoneScreen({
  milestoneId,
  begun,
}: BegunProps & { readonly milestoneId?: string }): ReactNode {
  if (milestoneId === undefined) return <MilestoneEditor begun={begun} />;
  return (
    <ToEdit
      title={t("post.update-new-milestone")}
      load={() => objectToEdit("milestone", milestoneId, MilestoneClient.getMileStoneById)}
    >
      {(milestone) => <MilestoneEditor milestone={milestone} begun={begun} />}
    </ToEdit>
  );
}
