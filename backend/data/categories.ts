/*
 * Holds the fixed list of categories with their subcategories, and finds the one that belongs to a
 * marker type.
 */
import type { MarkerType } from "../../src/features/situation/enumerations.ts";

export interface Category {
  readonly id: string;
  readonly name: string;
  /**
   * The key that `categoryOf` searches by; it takes the first match, so each code should stand in
   * the list once.
   */
  readonly filterCode: MarkerType;
  readonly subs: readonly string[];
}

/** What campaigns, events and places in need are sorted by. */
export const CATEGORIES: readonly Category[] = [
  {
    id: "category-1",
    name: "Xóa nghèo",
    filterCode: "POVERTY_ERADICATION",
    subs: ["Nhà ở", "Nước sạch", "Đường và cầu"],
  },
  { id: "category-2", name: "Xoá đói", filterCode: "HUNGER_ERADICATION", subs: ["Bữa ăn học đường", "Bếp từ thiện"] },
  { id: "category-3", name: "Giáo dục", filterCode: "EDUCATION", subs: ["Trường lớp", "Học bổng", "Sách"] },
  {
    id: "category-4",
    name: "Biến đổi khí hậu & Thiên tai",
    filterCode: "CLIMATE_AND_DISASTERS",
    subs: ["Cứu trợ lũ", "Trồng rừng"],
  },
  { id: "category-5", name: "Khác", filterCode: "ANOTHER", subs: ["Y tế"] },
];

/**
 * An unmatched code gets the last entry, so "Khác" has to stay at the end of the list.
 */
export function categoryOf(code: MarkerType): Category {
  return CATEGORIES.find(({ filterCode }) => filterCode === code) ?? CATEGORIES.at(-1)!;
}
