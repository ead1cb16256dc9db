import { useMemo, type ReactNode } from "react";
import { getColorFromHex } from "../../../core/formats/colors.ts";
import { NO_PICTURE, Picture } from "../../../widgets/pictures/Picture.tsx";
import { useAppWidth } from "../../../widgets/pictures/useAppWidth.ts";
import { fittingFontSize } from "../../../widgets/texts/fittingFontSize.ts";
import type { PostBackground } from "../records.ts";

const PADDING = 16;
const LINE_HEIGHT = 1.4;

interface Sizes {
  readonly mostLines: number;
  readonly largest: number;
  readonly smallest: number;
  readonly fontWeight?: 400 | 600;
}

/** How large words are written on a background: as large as they fit. */
export function useFittingWords(text: string, { mostLines, largest, smallest, fontWeight = 400 }: Sizes) {
  const width = useAppWidth();
  return useMemo(() => {
    const box = { width: width - 2 * PADDING, height: width * 0.7 - 2 * PADDING, lineHeight: LINE_HEIGHT };
    const fontSize = fittingFontSize(text, { ...box, mostLines, largest, smallest, fontWeight });
    return { fontSize, fontWeight, lineHeight: LINE_HEIGHT };
  }, [text, width, mostLines, largest, smallest, fontWeight]);
}

interface Props {
  readonly background: PostBackground | null | undefined;
  readonly children: ReactNode;
}

/** The picture behind a few words, which take the colour that suits it. It grows with more than it has room for. */
export function BackgroundFrame({ background, children }: Props): ReactNode {
  const color = getColorFromHex(background?.textColor);
  return (
    <div
      className="relative flex aspect-10/7 shrink-0 items-center justify-center bg-fill text-ink"
      // Until the picture is there, the words stand on a dark ground when they are light.
      style={{
        padding: PADDING,
        color,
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
      {children}
    </div>
  );
}
