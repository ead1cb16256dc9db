import { useEffect, useEffectEvent, type ReactNode } from "react";
import sharePicture from "../../../assets/images/popups/fb_share_success.svg";
import { log, logError } from "../../../core/log.ts";
import { navigator, useMayLeave, useRoute } from "../../../core/navigation/navigator.ts";
import { t } from "../../../core/texts.ts";
import { shareToFacebook } from "../../../platform/share.ts";
import { showErrorMessage } from "../../../widgets/dialogs/messages.tsx";
import { showSharePopUp } from "../../../widgets/dialogs/showSharePopUp.tsx";
import { Drawing } from "../../../widgets/pictures/Drawing.tsx";
import { Sheet } from "../../../widgets/sheets/Sheet.tsx";

/** So long one can read what is about to happen. */
const READING_TIME = 5000;

function PublishedSheet(): ReactNode {
  const title = t("base.promulgate-success");
  return (
    <Sheet name={title} canPull={false} className="h-93.75 items-center justify-center gap-4 px-8 text-center">
      <Drawing src={sharePicture} width={56} height={48} />
      <h2 className="text-display-large text-18">{title}</h2>
      <p className="text-14 text-grey">{t("base.promulgate-success-des")}</p>
    </Sheet>
  );
}

interface Props {
  /** Where the campaign is for everybody. Without it there is nothing to share. */
  readonly link: string | null | undefined;
  readonly message: string;
}

/** Says that the campaign is there, and takes its owner to the network to tell of it. */
export default function ConfirmShareFacebook({ link, message }: Props): ReactNode {
  const route = useRoute();
  useMayLeave(() => false);

  const share = useEffectEvent(async () => {
    let isOpen = false;
    try {
      isOpen = !!link && (await shareToFacebook({ url: link, text: message }));
      log("responseFb -> ", isOpen);
    } catch (failure) {
      logError("share fb logger error: ", failure);
    }
    route.close();
    if (isOpen) return;
    showErrorMessage(t("donation.create-and-share-on-fb-error"));
    // Browsers open another site only during a tap.
    if (link)
      showSharePopUp({
        title: t("notification.share-target"),
        text: message,
        url: link,
      });
  });

  useEffect(() => {
    const sheet = navigator.open(<PublishedSheet />, { kind: "sheet", mayLeave: () => false });
    const timer = setTimeout(() => void share(), READING_TIME);
    return () => {
      clearTimeout(timer);
      sheet.close();
    };
  }, []);

  return <div className="grow bg-grey" />;
}
