import { page } from "../../core/navigation/page.tsx";

export const openSearchHome = page("/search_home_screen", () => import("./SearchHomeScreen.tsx"));
export const openRecentSearch = page("/recent_search_screen", () => import("./RecentSearchScreen.tsx"));
