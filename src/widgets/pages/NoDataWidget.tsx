import type { ReactNode } from "react";
import noResultPicture from "../../assets/images/empty/no_result_found.svg";
import { t } from "../../core/texts.ts";

interface Props {
  readonly image?: string | undefined;
  readonly text?: string | undefined;
}

/** What a search without a match shows: there may well be something. */
export const NothingFound = ({ image }: Pick<Props, "image">): ReactNode => (
  <NoDataWidget image={image} text={t("search.no-result-found")} />
);

/** What an empty list shows. */
export function NoDataWidget({ image = noResultPicture, text = t("base.no-data") }: Props): ReactNode {
  return (
    <div className="flex flex-col items-center gap-8 overflow-y-auto px-4 py-8 text-center">
      <img src={image} alt="" width={212} height={178} className="object-contain" />
      <p className="text-headline-medium text-balance">
        {/* Browsers don't balance a text that has breaks of its own. */}
        {text.split("\n").map((line, index) => (
          <span key={index} className="block">
            {line}
          </span>
        ))}
      </p>
    </div>
  );
}
