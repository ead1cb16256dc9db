import type { ReactNode } from "react";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { CloseButton } from "../../../widgets/bars/CloseButton.tsx";
import { Sheet } from "../../../widgets/sheets/Sheet.tsx";
import { SheetHead } from "../../../widgets/sheets/SheetHead.tsx";
import { BackgroundTile } from "./BackgroundTile.tsx";
import type { CreateBackgroundPostViewModel } from "./CreateBackgroundPostViewModel.ts";

const GROUPS = [
  { type: "POPULAR", title: "post.popular" },
  { type: "BASIC", title: "post.new" },
];

/** All backgrounds. It leaves the post in view and stays open, so that one can try them. */
export function ListBackgroundBottomSheet({ model }: { readonly model: CreateBackgroundPostViewModel }): ReactNode {
  const backgrounds = useViewState(model.backgrounds, ({ value = [] }) => value);
  const groups = GROUPS.map(({ type, title }) => ({
    title,
    members: backgrounds.filter((each) => each.type === type),
  }));
  const title = t("post.choose-background");
  return (
    <Sheet name={title} className="max-h-[50dvh]">
      <div className="shrink-0 px-4 pt-3.5 pb-2">
        <SheetHead title={title} right={<CloseButton />} />
      </div>
      <div className="min-h-0 grow overflow-y-auto overscroll-contain px-3 pb-4">
        {groups
          .filter(({ members }) => members.length > 0)
          .map((group) => (
            <section key={group.title} className="mb-4">
              <h3 className="text-headline-medium mb-2 px-1">{t(group.title)}</h3>
              <div className="grid grid-cols-5 gap-2">
                {group.members.map((background) => (
                  <BackgroundTile key={background.id} model={model} background={background} />
                ))}
              </div>
            </section>
          ))}
      </div>
    </Sheet>
  );
}
