import { Fragment, type ReactNode } from "react";
import { isolated } from "../../core/formats/isolated.ts";

interface Props {
  /** Its gaps are written "*****". */
  readonly text: string;
  readonly values: readonly string[];
  /** Classes of the values. */
  readonly highlight?: string | undefined;
}

/** A text whose gaps are filled, in order, with values that stand out. */
export function FilledText({ text, values, highlight = "font-semibold" }: Props): ReactNode {
  return text.split("*****").map((part, index) => (
    // The parts of one text have no order but their own.
    // oxlint-disable-next-line react/no-array-index-key
    <Fragment key={index}>
      {index > 0 && <b className={highlight}>{isolated(values[index - 1] ?? "")}</b>}
      {part}
    </Fragment>
  ));
}
