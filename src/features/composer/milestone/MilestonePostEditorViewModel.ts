import { readAsAddress } from "../../../core/files.ts";
import { formatDate, formatServerDate } from "../../../core/formats/dates.ts";
import { isNullOrEmpty } from "../../../core/formats/validation.ts";
import { t } from "../../../core/texts.ts";
import { MilestoneClient, type MilestoneRequest } from "../../journey/MilestoneClient.ts";
import type { MilestoneModel } from "../../journey/records.ts";
import { signOfWords, type Says } from "../../things/makeOnce.ts";
import { FormWithAttachments } from "../attaching/FormWithAttachments.ts";
import { createOnce, publish, saveChange, type CreateOnce } from "../publishing.ts";

interface Milestone {
  /** A new cover, already cut. */
  readonly cover?: File;
  readonly name: string;
  readonly milestoneTime: Date;
  readonly story: string;
}

const valuesOf = ({ name, content, milestoneTime }: MilestoneModel): Partial<Milestone> => ({
  name: name ?? "",
  story: content ?? "",
  ...(milestoneTime && { milestoneTime: formatServerDate(milestoneTime) }),
});

/** A day of somebody's charity work that is worth remembering. */
export class MilestonePostEditorViewModel extends FormWithAttachments<Milestone> {
  readonly milestone: MilestoneModel | undefined;
  private readonly createOnce: CreateOnce<"milestone">;

  /** Without a milestone it makes a new one. It goes on with what its author had to leave, if that is given. */
  constructor(milestone?: MilestoneModel, begun?: MilestonePostEditorViewModel) {
    super(
      {
        initial: milestone && valuesOf(milestone),
        checks: ({ cover, name, milestoneTime, story }) => [
          ["cover", !cover && !milestone?.photo, t("donation.banner-required")],
          ["name", isNullOrEmpty(name), t("post.milestone-name-must-not-be-null")],
          ["milestoneTime", !milestoneTime, t("post.milestone-time-must-not-be-null")],
          ["story", isNullOrEmpty(story), t("post.story-must-not-be-null")],
        ],
        tellsAll: true,
      },
      milestone,
      begun,
    );
    this.milestone = milestone;
    this.createOnce = begun?.createOnce ?? createOnce("milestone");
  }

  /** Whether leaving needs a question: in a new one, a text that was typed and erased counts as well. */
  override get isChanged(): boolean {
    return this.milestone ? super.isChanged : Object.keys(this.state.values).length > 0;
  }

  /** Gives the milestone once the server has it. What is wrong, the user then knows. */
  save(): Promise<MilestoneModel | undefined> {
    const { milestone } = this;
    return this.submit((values) =>
      milestone
        ? saveChange("milestone", milestone, {
            save: () => this.sendEdit(milestone.id, values.cover),
            read: MilestoneClient.getMileStoneById,
            attachments: this.attachments,
            done: t("post.edit-milestone-success"),
          })
        : publish("milestone", {
            create: () =>
              this.createOnce(async () => MilestoneClient.createMilestone(await this.request(values)), {
                signOf: ({ name, content, milestoneTime }) =>
                  signOfWords(
                    [
                      [values.name, name],
                      [values.story, content],
                    ],
                    [[values.milestoneTime, milestoneTime]],
                  ),
                says: { ...values, ...this.attachments.ids },
                edit: (made, sent) => () => {
                  this.settleAs(sent);
                  return this.sendEdit(made.id, values.cover === sent.cover ? undefined : values.cover, sent);
                },
              }),
            attachments: this.attachments,
            done: t("post.create-new-milestone-success"),
          }),
    );
  }

  /** It may have been `sent` before. */
  private sendEdit(id: string, cover: File | undefined, sent?: Says): Promise<MilestoneModel> {
    const idsWith = this.attachments.idsSince(sent);
    return MilestoneClient.updateMilestone(id, async () => {
      const newest = await MilestoneClient.milestoneDetail(id);
      return { ...(await this.request({ ...this.prefill(valuesOf(newest)), cover })), ...idsWith(newest) };
    });
  }

  private async request({ cover, name, milestoneTime, story }: Milestone): Promise<MilestoneRequest> {
    return {
      name: name.trim(),
      content: story.trim(),
      milestoneTime: formatDate(milestoneTime, "yyyy-MM-dd HH:mm:ss"),
      photoBase64: cover && (await readAsAddress(cover)),
      ...this.attachments.ids,
    };
  }
}
