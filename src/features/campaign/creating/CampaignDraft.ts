import { dayNumber } from "../../../core/formats/dates.ts";
import { isSameText } from "../../../core/formats/validation.ts";
import { navigator } from "../../../core/navigation/navigator.ts";
import { BusinessException, UnsureException } from "../../../core/server/failures.ts";
import { Form } from "../../../core/state/Form.ts";
import { t } from "../../../core/texts.ts";
import { answerFailureOf, attempt, type Refusals } from "../../../widgets/dialogs/attempt.ts";
import { ask } from "../../../widgets/dialogs/dialogs.tsx";
import { unlessLeft } from "../../../widgets/dialogs/loading.tsx";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { tellGone } from "../../../widgets/dialogs/tellGone.ts";
import { homeFeedViewModelProvider } from "../../feed/HomeFeedViewModel.ts";
import { hasOverSizeImage } from "../../media/pictures/pictures.ts";
import { signWithFiles } from "../../media/upload/sentFiles.ts";
import { uploadMedia } from "../../media/upload/uploadMedia.ts";
import { UserClient } from "../../profile/UserClient.ts";
import { userLogged } from "../../profile/UserProfileViewModel.ts";
import { whenChosenGone } from "../../situation/choosing/whenChosenGone.ts";
import type { Situation } from "../../situation/records.ts";
import { idsThere } from "../../situation/situations.ts";
import { GONE } from "../../things/gone.ts";
import { makeOnce, type Says, type Sign } from "../../things/makeOnce.ts";
import { campaigns } from "../campaigns.ts";
import { DonateClient } from "../DonateClient.ts";
import { donateTargetChange } from "../donateTargetChange.ts";
import { informationChecks, sentInformation, type Information } from "../information/information.ts";
import { storyError } from "../information/story.ts";
import { normalizeSyntax, syntaxError, syntaxRefusals } from "../information/syntax.ts";
import type { DonateTarget } from "../records.ts";
import { openTargetManagement } from "../routes.ts";
import { editPublished } from "./editPublished.ts";

/** What is asked of a new campaign alone. */
export interface Beginning {
  /** The photos besides the cover. */
  readonly images?: readonly File[];
  readonly enableCompanion: boolean;
  /** Companions are accepted without asking the owner. */
  readonly autoConfirm: boolean;
  readonly story?: string;
  /** Those whom it helps. */
  readonly situations?: readonly Situation[];
  readonly bankAccountId?: string;
  readonly syntax?: string;
}

/** All that makes a campaign, with its code as it goes out. */
export type Told = Information & Omit<Beginning, "syntax"> & { readonly syntax: string | null };

/** Who gives wants to see an end: beyond so many days, its owner is asked. */
const MOST_DAYS = 90;

/** What nobody can change in passing once there is a campaign: where its money goes, and who may accompany it. */
const LASTING = ["bankAccountId", "enableCompanion", "autoConfirm"] as const;

/** A code is one campaign's alone, but another phone may have used it first. Lists may leave it out. */
function signOfText({ name, syntax, story, targetAmount }: Told, made: DonateTarget): Sign | undefined {
  if (!isSameText(name, made.name) || (syntax && made.syntax && made.syntax !== syntax)) return undefined;
  if (!isSameText(story, made.description) || (made.targetAmount ?? 0) !== (targetAmount ?? 0)) return "looks";
  if (!syntax) return "words";
  return made.syntax === syntax ? "own" : "looks";
}

/** A campaign that somebody is creating, on the pages of its three steps. */
export class CampaignDraft {
  readonly information = new Form<Information>({
    checks: (values) => [["banner", !values.banner, t("donation.banner-required")], ...informationChecks(values)],
  });
  readonly beginning = new Form<Beginning>({
    initial: { enableCompanion: true, autoConfirm: true },
    checks({ syntax = "" }) {
      const error = syntaxError(syntax);
      return error === undefined ? [] : [["syntax", true, error]];
    },
  });

  private readonly createOnce = makeOnce<DonateTarget>(() => campaigns.ids);
  /** The code of the last try, unless it was refused: the server may have made a campaign with it. */
  private sentSyntax: string | null | undefined;
  /** What its author has told of that one since. */
  private edits: readonly Says[] = [];
  private isPublished = false;
  /** Everybody may see it already, which its author has read. They read it again before they give it up. */
  mayHaveArrived = false;

  /** Whether something would be lost with it. A place and a category alone are quickly chosen again. */
  get isBegun(): boolean {
    if (this.isPublished) return false;
    const { banner, name, targetAmount, endDate } = this.information.state.values;
    const { images = [], story } = this.beginning.state.values;
    return !!(banner || name || targetAmount !== undefined || endDate || images.length > 0 || story);
  }

  /** Whether the first step is complete. Its user is told what isn't, one thing at a time. */
  async checkInformation(): Promise<boolean> {
    const { banner, endDate } = this.information.state.values;
    if (banner && (await hasOverSizeImage(this.beginning.state.values.images ?? []))) {
      showErrorMessage(t("error.oversize-image"));
      return false;
    }
    if (!this.information.check()) return false;
    if (endDate && dayNumber(endDate) - dayNumber(new Date()) <= MOST_DAYS) return true;
    return ask({
      title: t("donation.title-out-date"),
      message: t("donation.message-out-date"),
      okText: t("base.agree"),
      cancelText: t("base.edit"),
    });
  }

  /** The same for the second. */
  checkStory(): boolean {
    const error = storyError(this.beginning.state.values.story);
    if (error !== undefined) showErrorMessage(error);
    return error === undefined;
  }

  /** And for the third, whose code the server has to know as free. */
  async checkAccount(): Promise<boolean> {
    const isFree = await this.beginning.submit(async ({ syntax: typed = "" }) => {
      const syntax = normalizeSyntax(typed);
      if (syntax === "" || syntax === this.sentSyntax) return true;
      this.beginning.write({ syntax });
      return attempt(
        async () => {
          await unlessLeft(DonateClient.checkSyntax(syntax));
          return true;
        },
        syntaxRefusals((error) => this.beginning.refuse("syntax", error)),
      );
    });
    return isFree === true;
  }

  /** What was right when its step was left, and no longer is: the step then shows it, and the last page says it. */
  private readonly refusals: Refusals = {
    [GONE.donateTarget]: tellGone, // one that was sent before
    ...syntaxRefusals((error) => {
      this.beginning.mark(["syntax"], error);
      showErrorMessage(error);
    }),
    "invalid-end-time": () => {
      this.information.mark(["endDate"], t("donation.invalid-endtime"));
      showErrorMessage(t("donation.invalid-endtime"));
    },
  };

  /** Gives the campaign as the server has made it. Nothing when it wasn't, once its user knows why. */
  publish(): Promise<DonateTarget | undefined> {
    const { topPage } = navigator;
    return this.beginning.submit(async (beginning) => {
      const information = this.information.state.values as Information; // every step before this one was complete
      const told = { ...information, ...beginning, syntax: normalizeSyntax(beginning.syntax ?? "") || null };
      const refusals = { ...this.refusals, ...whenChosenGone(told.situations) };
      try {
        const created = await this.createOnce(() => this.create(told), {
          async newest() {
            const { id } = userLogged() ?? (await UserClient.loadUserProfile());
            return (await DonateClient.getListDonateTarget(undefined, id)).list;
          },
          read: DonateClient.getDonateTarget,
          signOf: (made) => signWithFiles(signOfText(told, made), told.images, made.medias),
          explainedBy: ["donate-target-syntax-used"],
          look: () => void openTargetManagement({ userId: userLogged()!.id }),
          says: told,
          edit: (made, said) => {
            if (LASTING.some((field) => said[field] !== told[field])) return undefined;
            return () => {
              const { edits } = this;
              this.edits = [...edits, { ...told }];
              return editPublished(made, told, [said, ...edits], refusals);
            };
          },
        });
        if (!created) return undefined;
        this.isPublished = true;
        dropDraft();
        campaigns.keepChanged(created);
        void homeFeedViewModelProvider.read().refreshData();
        donateTargetChange.broadcast({ donateTargetId: created.id, part: "campaign" });
        return created;
      } catch (failure) {
        if (failure instanceof BusinessException) this.sentSyntax = undefined;
        this.mayHaveArrived ||= failure instanceof UnsureException;
        await answerFailureOf(topPage, failure, refusals);
        return undefined;
      }
    });
  }

  /** Nothing when the photos weren't taken, which the user then knows. */
  private async create(told: Told): Promise<DonateTarget | undefined> {
    this.sentSyntax = told.syntax;
    this.edits = [];
    const { images = [] } = told;
    const mediaUploadSessionId = images.length > 0 ? await uploadMedia(images, "DONATE_TARGET") : null;
    if (mediaUploadSessionId === undefined) return undefined;
    return DonateClient.createDonateTarget({
      ...sentInformation(told),
      banner: told.banner!,
      description: told.story!,
      bankAccountId: told.bankAccountId!,
      mediaUploadSessionId,
      syntax: told.syntax,
      circumstanceIds: idsThere(told.situations),
      enableCompanion: told.enableCompanion,
      autoConfirm: told.autoConfirm,
    });
  }
}

/** Those that people on this device are working on, each by the author's id. */
const drafts = new Map<string | undefined, CampaignDraft>();

/**
 * The one that the signed-in user is working on. It stays until it is given up, whatever leads away from it: even a
 * sign-in that ran out, once the same person is back.
 */
export function campaignDraft(): CampaignDraft {
  const author = userLogged()?.id;
  const draft = drafts.get(author) ?? new CampaignDraft();
  drafts.set(author, draft);
  return draft;
}

/** Forgets it: it was published, or its user gives it up. */
export function dropDraft(): void {
  drafts.delete(userLogged()?.id);
}
