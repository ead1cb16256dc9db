import type { ReactNode } from "react";
import type { PostInfo } from "../records.ts";
import { BackgroundFrame, useFittingWords } from "./BackgroundFrame.tsx";

const CLAMPS = { 6: "line-clamp-6", 8: "line-clamp-8", all: "" };

interface Props {
  readonly data: PostInfo;
  readonly lines: keyof typeof CLAMPS;
}

/** A few words over a picture, as large as they fit. */
export function BackgroundPost({ data: { content, background }, lines }: Props): ReactNode {
  const text = content?.trim() ?? "";
  const mostLines = lines === "all" ? Infinity : lines;
  const size = useFittingWords(text, { mostLines, largest: 24, smallest: 12 });
  return (
    <BackgroundFrame background={background}>
      <p className={`relative text-center wrap-anywhere whitespace-pre-wrap ${CLAMPS[lines]}`} style={size}>
        {text}
      </p>
    </BackgroundFrame>
  );
}
