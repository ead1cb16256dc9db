import { useState, type ReactNode } from "react";
import IconSituation from "~icons/tabler/lifebuoy";
import { isolated } from "../../../core/formats/isolated.ts";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { useField } from "../../../core/state/Form.ts";
import { useRecords } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import type { Situation } from "../../situation/records.ts";
import { openSelectedListSituation } from "../../situation/routes.ts";
import { situations as allSituations } from "../../situation/situations.ts";
import { LONGEST_STORY } from "../information/story.ts";
import { campaignDraft } from "./CampaignDraft.ts";
import { GiveUpButton } from "./GiveUpButton.tsx";
import { StepBar } from "./StepBar.tsx";
import { openBankAccount } from "./steps.ts";

/** Whom the campaign is for. */
function HelpedLine({ situations }: { readonly situations: readonly Situation[] }): ReactNode {
  const [first, ...others] = useRecords(allSituations, situations);
  if (!first) return null;
  return (
    <p className="px-4 pt-3 text-14 wrap-anywhere">
      - {t("situation.for-situation")} <b className="text-primary">{isolated(first.humanityName ?? "")}</b>
      {others.length > 0 && (
        <>
          {" "}
          {t("base.and")}{" "}
          <span className="font-bold text-primary">{t("situation.another-situations", others.length)}</span>
        </>
      )}
    </p>
  );
}

/** Why money is needed, and for whom. */
export default function CreateDonateTargetStepStoryScreen(): ReactNode {
  const route = useRoute<true>();
  const [draft] = useState(campaignDraft);
  const { value: situations = [], onChanged: setSituations } = useField(draft.beginning, "situations");

  const choose = async () => {
    const chosen = await openSelectedListSituation<readonly Situation[]>({ selectedSituations: situations });
    if (chosen) setSituations(chosen);
  };
  const next = async () => {
    if (draft.checkStory() && (await openBankAccount<true>())) route.close(true);
  };

  return (
    <>
      <MAppBar title={t("post.create_donate_target")} backButton={<GiveUpButton />} />
      <div className="flex min-h-0 grow flex-col overflow-y-auto">
        <div className="shrink-0 px-4 pt-2">
          <button
            type="button"
            onClick={() => void choose()}
            className="flex min-h-10 items-center gap-2 rounded-full bg-fill px-4 text-14 text-ink active:brightness-95"
          >
            <IconSituation className="size-5 text-primary" />
            {t("situation.button-add-situation")}
          </button>
        </div>
        <HelpedLine situations={situations} />
        <MTextFormField
          {...useField(draft.beginning, "story")}
          hintText={t("donation.tell-story-hint")}
          maxLength={LONGEST_STORY}
          maxLines={20}
          textCapitalization="sentences"
          autofocus
          decoration=""
          contentPadding="p-4"
        />
      </div>
      <StepBar step={2} onNext={() => void next()} />
    </>
  );
}
