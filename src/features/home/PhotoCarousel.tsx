import { useRef, useState, type ReactNode } from "react";
import { scrolledByKeys } from "../../widgets/lists/scrolledByKeys.ts";
import { PageDots } from "../../widgets/pictures/PageDots.tsx";
import { Picture } from "../../widgets/pictures/Picture.tsx";

/** Pictures of an announcement, swiped through one by one, with a dot for each. */
export function PhotoCarousel({ photos }: { photos: readonly string[] }): ReactNode {
  const row = useRef<HTMLDivElement>(null);
  const [current, setCurrent] = useState(0);

  const goTo = (index: number) => {
    const behavior = matchMedia("(prefers-reduced-motion: reduce)").matches ? "instant" : "smooth";
    row.current?.scrollTo({ left: index * row.current.clientWidth, behavior });
  };

  return (
    <>
      <div
        {...scrolledByKeys}
        ref={row}
        onScroll={({ currentTarget: { scrollLeft, clientWidth } }) => setCurrent(Math.round(scrollLeft / clientWidth))}
        className="flex snap-x snap-mandatory no-scrollbar overflow-x-auto overscroll-x-contain"
      >
        {photos.map((photo, index) => (
          <Picture
            key={index}
            photo={photo}
            width={300}
            height={326}
            className="aspect-300/326 h-auto w-full shrink-0 snap-start snap-always object-fill"
          />
        ))}
      </div>
      <div className="mt-1.5">
        <PageDots count={photos.length} current={current} onTap={goTo} />
      </div>
    </>
  );
}
