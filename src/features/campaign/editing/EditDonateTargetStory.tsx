import { useRef, useState, type ReactNode } from "react";
import { useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { useAskToSave } from "../../../widgets/dialogs/askToSave.tsx";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { waitsAgain } from "../../../widgets/dialogs/loading.tsx";
import { showToastErrorMessage, showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { mayHaveArrived } from "../../../widgets/dialogs/unsure.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { ToEdit } from "../../../widgets/pages/ToEdit.tsx";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import { whenGone } from "../../things/gone.ts";
import { objectToEdit } from "../../things/loadedObject.ts";
import { campaigns } from "../campaigns.ts";
import { DonateClient } from "../DonateClient.ts";
import { LONGEST_STORY, storyError } from "../information/story.ts";
import type { DonateTarget } from "../records.ts";
import { openEditDonateTargetStory } from "../routes.ts";

interface Props {
  readonly campaign: DonateTarget;
  /** What its owner had typed before they had to sign in again. */
  readonly begun?: string;
}

function StoryEditor({ campaign, begun }: Props): ReactNode {
  const route = useRoute<string>();
  const { id } = campaign;
  const [before] = useState(campaign.description ?? "");
  const [story, type] = useState(begun ?? before);

  const wasSent = useRef(false);

  const save = async () => {
    if (waitsAgain()) return undefined;
    // The other phone may have written a newer one meanwhile.
    if (story === before && !wasSent.current) return route.close();
    const error = storyError(story);
    if (error !== undefined) {
      showToastErrorMessage(error);
      return undefined;
    }
    wasSent.current = true;
    const changed = await attempt(
      () => DonateClient.updateDonateTargetDescription(id, story),
      whenGone({ kind: "donateTarget", record: campaign }),
    );
    if (!changed) return undefined;
    campaigns.keepChanged(changed);
    route.close(story);
    return showToastSuccessMessage(t("donation.update-donate-target-success"));
  };
  useAskToSave({
    isChanged: () => story !== before || mayHaveArrived(), // also what they have taken back since
    save,
    cancelText: t("base.ignore-changed"),
  });
  useGoesOnAfterLogin(() =>
    story === before ? undefined : () => openEditDonateTargetStory({ campaign, begun: story }),
  );

  return (
    <>
      <MAppBar
        title={t("donate-details.story")}
        backButton={<CloseButton />}
        actions={
          <button type="button" onClick={() => void save()} className="text-title-small min-h-10 px-4 text-14">
            {t("base.done")}
          </button>
        }
      />
      <div className="min-h-0 grow overflow-y-auto pb-safe">
        <MTextFormField
          value={story}
          onChanged={(text) => waitsAgain() || type(text)}
          hintText={t("donation.tell-story-hint")}
          maxLength={LONGEST_STORY}
          maxLines={Infinity}
          textCapitalization="sentences"
          decoration=""
          contentPadding="p-4"
          textInputStyle="min-h-[calc(100dvh-9rem)] text-14 leading-normal text-ink"
          autofocus
        />
      </div>
    </>
  );
}

/** Where a campaign's owner tells why the money is needed. Gives the new story. */
export default function EditDonateTargetStory({ campaign, begun }: Props): ReactNode {
  return (
    <ToEdit title={t("donate-details.story")} load={() => objectToEdit("donateTarget", campaign.id)}>
      {(newest) => <StoryEditor campaign={newest} {...(begun !== undefined && { begun })} />}
    </ToEdit>
  );
}
