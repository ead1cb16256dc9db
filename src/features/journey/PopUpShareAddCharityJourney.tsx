import { useId, type ReactNode } from "react";
import IconClose from "~icons/tabler/x";
import picture from "../../assets/images/share_charity_journey.svg";
import { useRoute } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { PrimaryButton } from "../../widgets/buttons/PrimaryButton.tsx";
import { DialogFrame } from "../../widgets/dialogs/DialogFrame.tsx";

interface Props {
  readonly donateTargetName: string;
  /** Of the stop within its journey. One without was recorded a moment ago. */
  readonly number?: number | undefined;
}

/** Asks whether to share a stop of a campaign's journey. Its result is true for yes. */
export function PopUpShareAddCharityJourney({ donateTargetName, number }: Props): ReactNode {
  const route = useRoute<boolean>();
  const textId = useId();
  const [before, after] =
    number === undefined
      ? [t("journey.rt-share-create-journey-1", "1"), `. ${t("journey.rt-share-create-journey-2")}`]
      : [t("journey.rt-share-journey-1", String(number)), ` ${t("journey.rt-share-journey-2")}.`];
  return (
    <DialogFrame name={t("journey.journey")} describedBy={textId} padding="p-0">
      <div className="relative shrink-0">
        <img src={picture} alt="" className="aspect-16/9 w-full" />
        <button
          type="button"
          aria-label={t("base.close")}
          onClick={() => route.close(false)}
          className="thumb absolute! top-5 right-5 text-primary"
        >
          <IconClose className="size-5 stroke-2" />
        </button>
      </div>
      <div className="px-4 pt-3 pb-4">
        <h2 className="font-brush text-24 text-primary">{t("journey.journey")}</h2>
        <p id={textId} className="text-body mt-1 mb-4 text-14 wrap-anywhere">
          {before} <span className="font-medium text-primary">{donateTargetName}</span>
          {after}
        </p>
        <PrimaryButton text={t("base.share")} onPressed={() => route.close(true)} />
      </div>
    </DialogFrame>
  );
}
