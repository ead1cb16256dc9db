import { readAsAddress } from "../../../core/files.ts";
import { formatDate, formatServerDate } from "../../../core/formats/dates.ts";
import { isNullOrEmpty } from "../../../core/formats/validation.ts";
import { photoUrl } from "../../../core/records/media.ts";
import { Form } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { showSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { whenGone } from "../../feed/gone.ts";
import { homeFeedViewModelProvider } from "../../feed/HomeFeedViewModel.ts";
import { MilestoneClient, type MilestoneRequest } from "../../journey/MilestoneClient.ts";
import type { MilestoneModel } from "../../journey/records.ts";
import { Attachments } from "../attaching/Attachments.ts";
import { showPublished } from "../publishing.ts";

interface Milestone {
  /** A new cover, already cut. */
  readonly cover?: File;
  readonly name: string;
  readonly milestoneTime: Date;
  readonly story: string;
}

/** A day of somebody's charity work that is worth remembering. */
export class MilestonePostEditorViewModel {
  readonly form: Form<Milestone>;
  readonly attachments: Attachments;
  private readonly milestone: MilestoneModel | undefined;

  /** Without a milestone it makes a new one. It goes on with what its author had to leave, if that is given. */
  constructor(milestone?: MilestoneModel, begun?: MilestonePostEditorViewModel) {
    this.milestone = milestone;
    this.attachments = new Attachments(milestone, begun?.attachments);
    this.form = new Form<Milestone>({
      initial: milestone && {
        name: milestone.name ?? "",
        story: milestone.content ?? "",
        ...(milestone.milestoneTime && { milestoneTime: formatServerDate(milestone.milestoneTime) }),
      },
      checks: ({ cover, name, milestoneTime, story }) => [
        ["cover", !cover && !this.coverUrl, t("donation.banner-required")],
        ["name", isNullOrEmpty(name), t("post.milestone-name-must-not-be-null")],
        ["milestoneTime", !milestoneTime, t("post.milestone-time-must-not-be-null")],
        ["story", isNullOrEmpty(story), t("post.story-must-not-be-null")],
      ],
      tellsAll: true,
    });
    if (begun) this.form.change(begun.form.edits);
  }

  dispose(): void {
    this.form.dispose();
    this.attachments.dispose();
  }

  /** Where the cover is that the server has. */
  get coverUrl(): string | undefined {
    const photo = this.milestone?.photo;
    return photo ? photoUrl(photo, 390, 273) : undefined;
  }

  /** Whether leaving needs a question: in a new one, a text that was typed and erased counts as well. */
  get isChanged(): boolean {
    return this.milestone ? this.form.isChanged : Object.keys(this.form.state.values).length > 0;
  }

  /** Gives the milestone once the server has it. What is wrong, the user then knows. */
  save(): Promise<MilestoneModel | undefined> {
    return this.form.submit((values) => (this.milestone ? this.edit(this.milestone, values) : this.create(values)));
  }

  private async create(values: Milestone): Promise<MilestoneModel | undefined> {
    const created = await attempt(async () => MilestoneClient.createMilestone(await this.request(values)));
    if (!created) return undefined;
    showPublished({ kind: "milestone", record: created });
    showSuccessMessage(t("post.create-new-milestone-success"));
    return created;
  }

  private async edit(milestone: MilestoneModel, values: Milestone): Promise<MilestoneModel | undefined> {
    const save = async () => {
      const saved = await MilestoneClient.updateMilestone(milestone.id, await this.request(values));
      // It is saved now, whether or not it can be read again.
      return MilestoneClient.getMileStoneById(milestone.id).catch(() => saved);
    };
    const edited = await attempt(save, whenGone({ kind: "milestone", record: milestone }));
    if (!edited) return undefined;
    homeFeedViewModelProvider.read().updateFeed({ kind: "milestone", record: edited });
    showSuccessMessage(t("post.edit-milestone-success"));
    return edited;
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
