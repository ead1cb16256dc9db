import type { ReactNode } from "react";
import { t } from "../../core/texts.ts";
import { PrimaryButton } from "../../widgets/buttons/PrimaryButton.tsx";
import { openDonateTargetDetail } from "../campaign/routes.ts";
import { openEventDetail } from "../event/routes.ts";
import { openPostDetail } from "../feed/routes.ts";
import { openMilestoneDetail } from "../journey/routes.ts";
import { openDetailSituation } from "../situation/routes.ts";
import type { ThreadOwner } from "./routes.ts";

function openOwner({ type, id }: ThreadOwner): Promise<unknown> {
  switch (type) {
    case "POST":
      return openPostDetail({ postId: id });
    case "TARGET":
      return openDonateTargetDetail({ donateTargetId: id });
    case "EVENT":
      return openEventDetail({ eventId: id });
    case "MILESTONE":
      return openMilestoneDetail({ milestoneId: id });
    case "SITUATION":
      return openDetailSituation({ situationId: id });
  }
}

interface Props extends ThreadOwner {
  readonly ownerName: string | undefined;
}

/** Who comes from a notification sees only the comments: this leads to what they are on. */
export function NotificationBanner({ ownerName, ...owner }: Props): ReactNode {
  return (
    <div className="flex shrink-0 items-center gap-4 bg-fill px-4 py-2">
      <p className="text-headline-medium min-w-0 grow wrap-anywhere">
        {ownerName ? (
          <>
            {t("comment.report-form")} <b className="font-semibold">{ownerName}</b>
          </>
        ) : (
          t("comment.report-form-nobody")
        )}
      </p>
      <div className="shrink-0">
        <PrimaryButton
          text={t("comment.see-detail-post")}
          onPressed={() => void openOwner(owner)}
          padding="px-4 py-2.5"
        />
      </div>
    </div>
  );
}
