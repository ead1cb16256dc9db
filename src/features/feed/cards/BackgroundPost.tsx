import type { ReactNode } from "react";
import type { PostInfo } from "../records.ts";
import { BackgroundFrame, useFittingWords } from "./BackgroundFrame.tsx";

interface Props {
  readonly data: PostInfo;
  readonly mostLines?: 6 | 8;
}

/** A few words over a picture, as large as they fit. */
export function BackgroundPost({ data: { content, background }, mostLines = 6 }: Props): ReactNode {
  const text = content?.trim() ?? "";
  const size = useFittingWords(text, { mostLines, largest: 24, smallest: 12 });
  return (
    <BackgroundFrame background={background}>
      <p
        className={`relative text-center wrap-anywhere whitespace-pre-wrap ${mostLines === 8 ? "line-clamp-8" : "line-clamp-6"}`}
        style={size}
      >
        {text}
      </p>
    </BackgroundFrame>
  );
}
