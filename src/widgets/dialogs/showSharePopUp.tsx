import type { ReactNode } from "react";
import IconFacebook from "~icons/tabler/brand-facebook-filled";
import IconLink from "~icons/tabler/link";
import zalo from "../../assets/images/brands/zalo.svg";
import sharePicture from "../../assets/images/popups/share_popup.svg";
import { useRoute } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { shareToFacebook } from "../../platform/share.ts";
import { Drawing } from "../pictures/Drawing.tsx";
import { copyUrl, shareToZalo } from "../sharing.ts";
import { showGeneralDialog } from "./dialogs.tsx";

interface Props {
  readonly title: string;
  /** Asks to share, and goes along with the address. */
  readonly text: string;
  /** Without one there is nothing to pass on yet. */
  readonly url: string | null | undefined;
  readonly onShared?: (() => void) | undefined;
}

function SharePopUp({ title, text, url, onShared }: Props): ReactNode {
  const route = useRoute();
  const ways = [
    { name: t("post-share-menu.copy-url"), icon: <IconLink className="size-6" />, act: copyUrl },
    {
      name: t("post-share-menu.share-facebook"),
      icon: <IconFacebook className="size-6" />,
      act: (address: string) => shareToFacebook({ url: address, text }),
    },
    {
      name: t("post-share-menu.share-zalo"),
      icon: <img src={zalo} alt="" className="size-7" />,
      act: (address: string) => shareToZalo({ url: address, text }),
    },
  ];
  return (
    <div className="flex flex-col items-center">
      <Drawing src={sharePicture} width={234} height={162} />
      <h2 className="text-display-large mt-5 text-18">{title}</h2>
      <p className="text-headline-small mt-3 mb-7">{text}</p>
      <div className="flex w-full justify-evenly">
        {ways.map(({ name, icon, act }) => (
          <button
            key={name}
            type="button"
            aria-label={name}
            disabled={!url}
            className="grid size-14 place-items-center rounded-full bg-peach text-primary active:brightness-95 disabled:opacity-40"
            onClick={() => {
              route.close();
              if (url) void act(url).then(onShared);
            }}
          >
            {icon}
          </button>
        ))}
      </div>
    </div>
  );
}

/** Asks to pass on the address of something that the user has just made. */
export function showSharePopUp(props: Props): void {
  showGeneralDialog({
    message: props.title,
    messageWidget: <SharePopUp {...props} />,
    topButtonText: t("notification.another-time"),
  });
}
