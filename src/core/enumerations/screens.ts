/** What a detail page or an editor is opened for. */
export type ViewMode = "NONE" | "VIEW" | "ADD" | "EDIT" | "SHARE";

/** The step of a form that has several. */
export type StepScreen = "ONE" | "TWO" | "THREE";

/** What the editor of spending reports is opened for. */
export type ActionScreen = "ADD_REPORT_HAS_TARGET" | "ADD_REPORT_NO_TARGET" | "ADD_SPENDING";

/** Which places of the searched words a text marks. */
export type HighlightBinding = "all" | "first" | "last";

/** The count above the applause button, on its way in and out. */
export type ScoreWidgetStatus = "HIDDEN" | "BECOMING_VISIBLE" | "VISIBLE" | "BECOMING_INVISIBLE";
