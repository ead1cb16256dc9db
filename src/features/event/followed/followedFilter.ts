import { t } from "../../../core/texts.ts";
import type { EventFollowedStatusFilter } from "../enumerations.ts";
import type { FollowedSearch } from "../EventClient.ts";

export type FollowedFilters = readonly EventFollowedStatusFilter[];

export function filterTitle(filter: EventFollowedStatusFilter): string {
  const titles: Record<EventFollowedStatusFilter, string> = {
    HAPPENING: t("event.event-going-on"),
    UPCOMING: t("event.event-upcoming"),
    FOLLOW: t("event.followed"),
    WILL_PARTICIPATE: t("event.will_participate"),
  };
  return titles[filter];
}

/** What the server is asked for. Both filters of a group together leave nothing out. */
export function filterQuery(filters: FollowedFilters): Pick<FollowedSearch, "filter" | "status"> {
  const only = <Filter extends EventFollowedStatusFilter>(one: Filter, other: Filter): Filter | undefined =>
    filters.includes(one) === filters.includes(other) ? undefined : filters.includes(one) ? one : other;
  const time = only("HAPPENING", "UPCOMING");
  return { filter: time && (time === "HAPPENING" ? 1 : 2), status: only("FOLLOW", "WILL_PARTICIPATE") };
}
