import { useMemo, type ReactNode } from "react";
import { getColorFromHex } from "../../../core/formats/colors.ts";
import { fittingFontSize } from "../../../widgets/texts/fittingFontSize.ts";
import { NO_PICTURE, Picture } from "../../../widgets/pictures/Picture.tsx";
import { useAppWidth } from "../../../widgets/pictures/useAppWidth.ts";
import type { PostInfo } from "../records.ts";

const PADDING = 16;
const LINE_HEIGHT = 1.4;

interface Props {
  readonly data: PostInfo;
  readonly mostLines?: 6 | 8;
}

/** A few words over a picture, as large as they fit. */
export function BackgroundPost({ data: { content, background }, mostLines = 6 }: Props): ReactNode {
  const width = useAppWidth();
  const text = content?.trim() ?? "";
  const fontSize = useMemo(
    () =>
      fittingFontSize(text, {
        width: width - 2 * PADDING,
        height: width * 0.7 - 2 * PADDING,
        mostLines,
        lineHeight: LINE_HEIGHT,
        largest: 24,
        smallest: 12,
      }),
    [text, width, mostLines],
  );
  const color = getColorFromHex(background?.textColor);
  return (
    <div
      className="relative flex aspect-10/7 items-center justify-center overflow-hidden bg-fill"
      // Until the picture is there, the words stand on a dark ground when they are light.
      style={{
        padding: PADDING,
        backgroundColor: color && `oklch(from ${color} clamp(0.35, (0.6 - l) * 99, 0.97) 0 0)`,
      }}
    >
      {background && (
        <Picture
          photo={background.photo}
          fallback={NO_PICTURE}
          width={390}
          height={273}
          className="absolute inset-0 size-full bg-transparent"
        />
      )}
      <p
        className={`relative text-center wrap-anywhere whitespace-pre-wrap text-ink ${mostLines === 8 ? "line-clamp-8" : "line-clamp-6"}`}
        style={{ color, fontSize, lineHeight: LINE_HEIGHT }}
      >
        {text}
      </p>
    </div>
  );
}
