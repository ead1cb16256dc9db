import { useId, type ReactNode } from "react";
import IconClose from "~icons/tabler/x";
import thanksPicture from "../../../assets/images/popups/img_thank.svg";
import flowersPicture from "../../../assets/images/popups/img_thank_you.svg";
import { isolated } from "../../../core/formats/isolated.ts";
import { navigator, useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { asDialog } from "../../../widgets/dialogs/DialogFrame.tsx";
import { CircleUserAvatar } from "../../../widgets/pictures/CircleUserAvatar.tsx";
import { Drawing } from "../../../widgets/pictures/Drawing.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import type { DonateTarget } from "../../campaign/records.ts";
import { useUserLogged } from "../../profile/UserProfileViewModel.ts";
import { typeCompanionValue } from "../enumerations.ts";
import type { CompanionModel } from "../records.ts";

interface Props {
  readonly campaign: DonateTarget;
  readonly companion: CompanionModel;
}

const Strong = ({ children }: { children: string | null | undefined }) => (
  <b className="font-semibold text-ink">{isolated(children ?? "")}</b>
);

/** What they can expect depends on whether the owner accepts companions by hand. */
function Message({ campaign, companion: { status } }: Props): ReactNode {
  const thanks = (
    <>
      {t("companion.thanks")} <Strong>{useUserLogged()?.fullname}</Strong>
    </>
  );
  const isAccepted = status ? status === typeCompanionValue.ACCOMPANYING : campaign.autoConfirm;
  if (!isAccepted)
    return (
      <>
        {thanks} {t("companion.thanks-content-isAutoConfirm")}
      </>
    );
  return (
    <>
      {thanks} {t("companion.have-accompanied-the-campaign-to-raise-funds")} <Strong>{campaign.name}</Strong>{" "}
      {t("companion.belong-to")} <Strong>{campaign.owner.fullname}</Strong>.
    </>
  );
}

function DialogThankView(props: Props): ReactNode {
  const route = useRoute();
  const { owner } = props.campaign;
  const messageId = useId();
  return (
    // Over the whole screen: a tap beside the card does nothing.
    <div className="absolute inset-0 flex items-center justify-center">
      <div
        {...asDialog(t("companion.thank-you"))}
        aria-describedby={messageId}
        className="relative mx-6 flex max-h-[90%] w-full max-w-90 flex-col items-center overflow-y-auto rounded-2xl bg-[#fff4e6] px-5 pt-4.5 pb-5 text-center outline-none"
      >
        <p className="flex max-w-full items-center gap-2 self-start pr-10">
          <CircleUserAvatar photo={owner.profilePhoto} size={28} />
          <Name className="text-14 font-semibold text-ink">{owner.fullname}</Name>
        </p>
        <span className="mt-5 shrink-0 rounded-full bg-primary/10 p-3">
          <span className="block rounded-full bg-primary/15 p-3">
            <span className="block rounded-full bg-primary/25 p-2">
              <Drawing src={thanksPicture} width={106} height={106} />
            </span>
          </span>
        </span>
        <h2 className="mt-3 shrink-0 bg-linear-to-r from-primary-start to-primary bg-clip-text px-2 font-brush text-[36px] leading-tight [word-spacing:0.2em] text-transparent italic">
          {t("companion.thank-you")}
        </h2>
        <p id={messageId} className="text-headline-medium mt-2 wrap-anywhere">
          <Message {...props} />
        </p>
        <div className="mt-4 shrink-0">
          <Drawing src={flowersPicture} width={240} height={64} />
        </div>
        <button
          type="button"
          aria-label={t("base.close")}
          onClick={() => route.close()}
          className="thumb absolute! top-4.5 right-4.5 text-grey"
        >
          <IconClose className="size-5" />
        </button>
      </div>
    </div>
  );
}

/** Thanks a new companion, until they close it. */
export const showThanks = (props: Props): Promise<void> =>
  navigator.open(<DialogThankView {...props} />, { kind: "dialog" }).result;
