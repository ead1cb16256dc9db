import type { ReactNode } from "react";
// Within the code, since it shows when nothing can be loaded.
import noInternetPicture from "../../assets/images/empty/no_internet.svg?inline";
import notFoundPicture from "../../assets/images/empty/not_found.svg";
import serverErrorPicture from "../../assets/images/empty/server_error.svg";
import { openMainMenu } from "../../core/navigation/mainMenu.ts";
import { useRoute } from "../../core/navigation/navigator.ts";
import { t } from "../../core/texts.ts";
import { CloseButton } from "../bars/CloseButton.tsx";
import { MAppBar } from "../bars/MAppBar.tsx";
import { PrimaryButton } from "../buttons/PrimaryButton.tsx";
import type { ErrorScreenType } from "./errorScreenType.ts";
import { useBackOnline } from "./useBackOnline.ts";
import { useCanLeave } from "./useCanLeave.ts";

interface Props {
  readonly type: ErrorScreenType;
  readonly onReload?: (() => void) | undefined;
  /** What isn't found leads to the main frame, not to the page beneath. */
  readonly backToHome?: boolean | undefined;
  /** Off: it isn't tried again by itself until the phone has a connection. */
  readonly looksAgain?: boolean;
}

interface Description {
  readonly picture: string;
  readonly title: string;
  readonly description: string;
}

const describe = (): Record<ErrorScreenType, Description> => ({
  NO_INTERNET: {
    picture: noInternetPicture,
    title: t("error.no-internet"),
    description: t("error.no-internet-description"),
  },
  SERVER_ERROR: {
    picture: serverErrorPicture,
    title: t("error.server-error"),
    description: t("error.server-error-description"),
  },
  NOT_FOUND: {
    picture: notFoundPicture,
    title: t("error.page-not-found"),
    description: t("error.page-not-found-description"),
  },
});

interface ContentProps extends Props {
  /** There is nothing else on the page, which goes by what it says. */
  readonly isPage?: boolean;
}

/** What went wrong and what to do next, for a place in a screen that has a bar of its own. */
export function ErrorContent({
  type,
  onReload,
  backToHome = false,
  looksAgain = true,
  isPage = false,
}: ContentProps): ReactNode {
  const Title = isPage ? "h1" : "h2";
  const route = useRoute();
  const goesBack = useCanLeave() && !backToHome;
  const { picture, title, description } = describe()[type];
  useBackOnline(type === "NO_INTERNET", () => onReload?.(), looksAgain);
  return (
    <div role="alert" className="flex shrink-0 flex-col items-center px-4 py-8 text-center">
      <img src={picture} alt="" className="h-[min(178px,22dvh)] object-contain" />
      <Title className="text-display-large mt-8 text-16">{title}</Title>
      <p className="text-body mt-2 mb-8 text-14 text-balance text-grey">{description}</p>
      {type !== "NOT_FOUND" ? (
        onReload && <PrimaryButton text={t("base.reload-page")} onPressed={onReload} />
      ) : goesBack ? (
        <PrimaryButton text={t("base.go-back")} onPressed={() => route.close()} />
      ) : (
        <PrimaryButton text={t("base.back-to-home")} onPressed={() => openMainMenu()} />
      )}
    </div>
  );
}

/** A whole page that tells what went wrong. It can be left wherever something lies beneath. */
export function ErrorScreen(props: Props): ReactNode {
  return (
    <div className="flex w-full grow flex-col overflow-y-auto bg-white">
      <MAppBar showBack={useCanLeave()} backButton={<CloseButton />} />
      <div className="h-[min(128px,15dvh)] shrink-0" />
      <ErrorContent {...props} isPage />
    </div>
  );
}
