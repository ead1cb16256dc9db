import { useMemo, useRef, type ReactNode } from "react";
import { flushSync } from "react-dom";
import { firstLetters } from "../../core/formats/letters.ts";
import { t } from "../../core/texts.ts";
import { useRowState } from "../lists/rowState.ts";
import { Name } from "./Name.tsx";
import { cutSegments, parseText, type TextSegment } from "./parseText.ts";
import { useTextCut } from "./useTextCut.ts";

interface ExpandableTextProps {
  readonly text: string;
  readonly collapsedMaxLines: number;
  readonly expandLabel?: string;
  /** Without it, a tap on the text collapses it. */
  readonly collapseLabel?: string;
  readonly onToggle?: (expanded: boolean) => void;
  /** The colour's class of the ellipsis and the labels. */
  readonly toggleColor?: string;
  /** The name of who wrote it stands in front of the text. */
  readonly prefix?: string;
  readonly prefixTextStyle?: string;
  readonly linkTextStyle?: string;
  /** Opens a web address of the text; without it, addresses are plain text. */
  readonly onTapLink?: (address: string) => void;
  /** The text's classes. */
  readonly style?: string;
}

/** Fewer letters than a line of the narrowest column holds. A text that is wrongly taken as short just shows whole. */
const FEWEST_IN_LINE = 20;

/** More letters than a line of the widest column holds: measuring needs no more than these. */
const MOST_IN_LINE = 150;

function isShortFor(lines: number, text: string): boolean {
  if (text.length > lines * FEWEST_IN_LINE) return false;
  return text.split("\n").reduce((sum, line) => sum + Math.max(1, Math.ceil(line.length / FEWEST_IN_LINE)), 0) <= lines;
}

/** A user's text, cut to a few lines until the reader asks for the rest. */
export function ExpandableText({
  text: written,
  collapsedMaxLines,
  expandLabel = t("home.see-more"),
  collapseLabel = t("home.show-less"),
  onToggle,
  toggleColor = "text-grey-light",
  prefix,
  prefixTextStyle = "font-semibold",
  linkTextStyle = "text-link underline",
  onTapLink,
  style = "text-body",
}: ExpandableTextProps): ReactNode {
  const box = useRef<HTMLDivElement>(null);
  const body = useRef<HTMLSpanElement>(null);

  // Empty lines at either end would take the place of words, or promise more where there is nothing.
  const text = written.trim();
  const start = prefix ? `${prefix} ` : "";
  const [expanded, setExpanded] = useRowState(start + text, false);

  const hasLinks = onTapLink !== undefined;
  const segments = useMemo((): TextSegment[] => (hasLinks ? parseText(text) : [{ text }]), [hasLinks, text]);

  const isPlain = segments.every(({ target }) => target === undefined);
  const measured = useMemo(() => firstLetters(text, collapsedMaxLines * MOST_IN_LINE), [text, collapsedMaxLines]);
  const cut = useTextCut({
    box,
    body,
    label: `… ${expandLabel}`,
    of: [collapsedMaxLines, style, expandLabel, start, text].join("\n"),
    isShort: isShortFor(collapsedMaxLines, start + text),
    isPlain: isPlain && measured === text,
  });
  const isLong = cut !== undefined && cut < text.length;
  const shown = isLong && !expanded ? cutSegments(segments, cut) : segments;

  const toggle = () => {
    const element = box.current!;
    const height = element.offsetHeight;
    flushSync(() => setExpanded(!expanded));
    // Who collapses a text at its end would else find himself far below it.
    if (expanded) element.scrollIntoView({ block: "nearest" });
    if (matchMedia("(prefers-reduced-motion: no-preference)").matches) {
      const heights = [height, element.offsetHeight].map((each) => ({ height: `${each}px`, overflow: "clip" }));
      element.animate(heights, { duration: 200, easing: "cubic-bezier(0.18, 1, 0.04, 1)" });
    }
    onToggle?.(!expanded);
  };

  return (
    <div
      ref={box}
      className={`relative wrap-anywhere whitespace-pre-wrap ${style}`}
      style={cut === undefined ? { maxHeight: `${collapsedMaxLines}lh`, overflow: "hidden" } : undefined}
    >
      {prefix && (
        <>
          <Name className={prefixTextStyle}>{prefix}</Name>{" "}
        </>
      )}
      {/* The keyboard's way is the label. */}
      {/* oxlint-disable-next-line jsx-a11y/click-events-have-key-events, jsx-a11y/no-static-element-interactions */}
      <span ref={body} onClick={isLong ? () => getSelection()?.isCollapsed !== false && toggle() : undefined}>
        {cut === undefined
          ? measured
          : shown.map(({ text: part, target }, index) =>
              target === undefined ? (
                part
              ) : (
                <a
                  key={index}
                  href={target}
                  className={linkTextStyle}
                  onClick={(event) => {
                    event.preventDefault();
                    event.stopPropagation();
                    onTapLink?.(target);
                  }}
                >
                  {part}
                </a>
              ),
            )}
      </span>
      {expanded && " "}
      {isLong && (expanded ? collapseLabel : expandLabel) && (
        <button type="button" aria-expanded={expanded} className={toggleColor} onClick={toggle}>
          {!expanded && <span aria-hidden>… </span>}
          {expanded ? collapseLabel : expandLabel}
        </button>
      )}
    </div>
  );
}
