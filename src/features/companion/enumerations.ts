/** How far somebody's wish to accompany a campaign has come. */
export type TypeCompanion = "AWAIT" | "ACCOMPANYING" | "END" | "DELETE" | "CANCEL";

/** The numbers that travel for it. */
export const typeCompanionValue: Record<TypeCompanion, number> = {
  AWAIT: 1,
  ACCOMPANYING: 2,
  END: 3,
  DELETE: 4,
  CANCEL: 5,
};

/** The lists of a campaign's companions. */
export type AccompanionStatus = "ACCEPTED" | "PENDING" | "FINISHED";

export const accompanionStatusText: Record<AccompanionStatus, string> = {
  ACCEPTED: "companion.accompanion-status.active",
  PENDING: "companion.accompanion-status.in-active",
  FINISHED: "companion.accompanion-status.finished",
};

/** The lists of the campaigns that somebody accompanies. */
export type AccompanyType = "RUNNING" | "END";

export const accompanyTypeText: Record<AccompanyType, string> = {
  RUNNING: "accompany-donate-target.running",
  END: "accompany-donate-target.end",
};

/** Whether companions are accepted without asking the campaign's owner. */
export type AutoAccept = "AUTOMATIC" | "MANUAL";

export const autoAcceptText: Record<AutoAccept, string> = {
  AUTOMATIC: "auto-accept.automatic",
  MANUAL: "auto-accept.manual",
};

/** The switch of that choice. */
export type SwitchStatus = "ON" | "OFF";
