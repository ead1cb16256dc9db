import type { ComponentProps, ReactNode } from "react";
import { t } from "../../core/texts.ts";
import { CoverInput } from "../media/inputs/CoverInput.tsx";
import { AttachmentLine } from "./attaching/AttachmentLine.tsx";
import { ButtonAddTarget } from "./attaching/ButtonAddTarget.tsx";

interface Props extends ComponentProps<typeof ButtonAddTarget> {
  readonly cover: Omit<ComponentProps<typeof CoverInput>, "buttonText">;
  readonly children: ReactNode;
}

/** What somebody fills in about something with a cover: what it is about, the cover from edge to edge, and the rest. */
export function CoveredFields({ cover, children, ...about }: Props): ReactNode {
  return (
    <div className="flex min-h-0 grow flex-col gap-3 overflow-y-auto pt-2 pb-8">
      <div className="flex flex-col gap-3 px-4">
        <ButtonAddTarget {...about} />
        <AttachmentLine attachments={about.attachments} />
      </div>
      <CoverInput {...cover} buttonText={t("post.chose_cover_image")} />
      <div className="flex flex-col gap-4 px-4">{children}</div>
    </div>
  );
}
