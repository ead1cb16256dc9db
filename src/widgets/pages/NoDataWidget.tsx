import type { ReactNode } from "react";
import noResultPicture from "../../assets/images/empty/no_result_found.svg";
import { t } from "../../core/texts.ts";

interface Props {
  readonly image?: string | undefined;
  readonly text?: string | undefined;
  /** What one can do about it. */
  readonly children?: ReactNode;
}

/** What a search without a match shows: there may well be something. */
export const NothingFound = ({ image }: Pick<Props, "image">): ReactNode => (
  <NoDataWidget image={image} text={t("search.no-result-found")} />
);

/** What an empty list shows, in the middle of the room that it would fill. */
export function NoDataWidget({ image = noResultPicture, text = t("base.no-data"), children }: Props): ReactNode {
  return (
    <div className="flex grow flex-col overflow-y-auto px-4 py-8">
      <div className="m-auto flex flex-col items-center text-center">
        {/* Above the keyboard of a small phone, what it says still has room beneath it. */}
        <img src={image} alt="" width={212} height={178} className="h-[min(178px,30dvh)] object-contain" />
        <p className="text-headline-medium mt-8 text-balance">
          {/* Browsers don't balance a text that has breaks of its own. */}
          {text.split("\n").map((line, index) => (
            <span key={index} className="block">
              {line}
            </span>
          ))}
        </p>
        {children}
      </div>
    </div>
  );
}
