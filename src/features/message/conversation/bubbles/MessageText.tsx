import type { ReactNode } from "react";
import { firstLetters } from "../../../../core/formats/letters.ts";
import { t } from "../../../../core/texts.ts";
import { openOutside } from "../../../../platform/openOutside.ts";
import { useRowState } from "../../../../widgets/lists/rowState.ts";
import { followLink } from "../../../../widgets/pages/webPage.ts";
import { cutSegments, parseText } from "../../../../widgets/texts/parseText.ts";

/** Longer texts are cut until the reader asks for the rest. */
const LONGEST = 500;

interface Props {
  readonly id: string;
  readonly text: string;
  readonly isMine: boolean;
}

/** Only encrypted addresses written in small letters are links. */
const isLink = (address: string) => /^https:\/\/[^A-Z/?#]+([/?#]|$)/.test(address);

export function MessageText({ id, text, isMine }: Props): ReactNode {
  const [isExpanded, expand] = useRowState(`text of ${id}`, false);
  const beginning = firstLetters(text, LONGEST);
  const isLong = beginning !== text;
  const segments = parseText(text);
  return (
    <p className="wrap-anywhere whitespace-pre-wrap">
      {(isLong && !isExpanded ? cutSegments(segments, beginning.length) : segments).map(
        ({ text: part, target }, index) =>
          target && isLink(target) ? (
            <a
              key={index}
              href={target}
              className={`underline ${isMine ? "text-white" : "text-link-light"}`}
              onClick={(event) => {
                event.preventDefault();
                event.stopPropagation();
                if (!followLink(target)) void openOutside(target);
              }}
            >
              {part}
            </a>
          ) : (
            part
          ),
      )}
      {isLong && (
        <>
          {isExpanded ? "    " : " ..."}
          <button
            type="button"
            aria-expanded={isExpanded}
            className="font-semibold"
            onClick={(event) => {
              event.stopPropagation();
              expand(!isExpanded);
            }}
          >
            {isExpanded ? `... ${t("home.show-less")}` : t("home.see-more")}
          </button>
        </>
      )}
    </p>
  );
}
