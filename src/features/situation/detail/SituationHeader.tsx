import type { ReactNode } from "react";
import { t } from "../../../core/texts.ts";
import { Picture } from "../../../widgets/pictures/Picture.tsx";
import { SwipePages } from "../../../widgets/pictures/SwipePages.tsx";
import { useAppWidth } from "../../../widgets/pictures/useAppWidth.ts";
import { openMediaView } from "../../feed/routes.ts";
import { CategorySituationWidget } from "../cards/CategorySituationWidget.tsx";
import type { Situation } from "../records.ts";

const SHAPE = "aspect-video";

/** The photos of somebody's situation, which turn by themselves. */
function SlideImage({ id, imgs }: { readonly id: string; readonly imgs: readonly string[] }): ReactNode {
  const width = useAppWidth();
  const medias = imgs.map((url, index) => ({ id: String(index), type: "", urls: { large: { url } } }));
  const view = (initialIndex: number) => void openMediaView({ medias, initialIndex });
  const draw = (index: number, loading: "eager" | "lazy") => (
    <Picture photo={imgs[index]} width={width} height={(width * 9) / 16} loading={loading} className="size-full" />
  );
  if (imgs.length === 1) {
    return (
      <button
        type="button"
        aria-label={t("post.view-photo")}
        onClick={() => view(0)}
        className={`block w-full ${SHAPE}`}
      >
        {draw(0, "eager")}
      </button>
    );
  }
  return (
    <SwipePages id={id} count={imgs.length} name={t("post.view-photo")} onTap={view} turnsItself className={SHAPE}>
      {draw}
    </SwipePages>
  );
}

/** What a situation looks like, and what it is about. */
export function SituationHeader({ situation }: { situation: Situation }): ReactNode {
  const { id, thumbnail, title, categoryName } = situation;
  // Lists may bring the cover alone, which the others then join.
  const imgs = situation.imgs ?? (thumbnail ? [thumbnail] : []);
  return (
    <header className="relative shrink-0">
      {imgs.length > 0 && <SlideImage key={imgs.join(" ")} id={id} imgs={imgs} />}
      <div
        className={`pointer-events-none px-4 pb-3 ${imgs.length > 0 ? "absolute inset-x-0 bottom-0 bg-shade pt-10" : "bg-ink pt-12"}`}
      >
        <h1 className="text-display-large line-clamp-2 text-white">{title}</h1>
      </div>
      {categoryName && (
        <span className="pointer-events-none absolute top-3 left-4">
          <CategorySituationWidget text={categoryName} />
        </span>
      )}
    </header>
  );
}
