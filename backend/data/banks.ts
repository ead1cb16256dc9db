/*
 * Builds the list of banks from their names alone, deriving id, code and logo from each.
 */
import { removeAccents } from "../../src/core/formats/search.ts";
import { photo } from "../records/photo.ts";

/** A bank whose app can take a transfer. */
export interface Bank {
  readonly id: string;
  readonly code: string;
  readonly shortName: string;
  readonly logo: string;
}

const NAMES = [
  "Tavrek",
  "Trường Sơn",
  "Hồng Hà",
  "Ba Vì",
  "Sông Hương",
  "Phù Sa",
  "Hoa Sen",
  "Mộc Châu",
  "Bình Minh",
  "Cát Bà",
  "Tam Đảo",
  "Lam Giang",
  "Đồng Bằng",
  "Hải Vân",
  "Thạch Lam",
  "Cánh Buồm",
  "Lúa Vàng",
  "Mười Giờ",
  "Trống Đồng",
  "Sao Khuê",
  "Vịnh Ngọc",
  "Rạng Đông",
  "Cổ Loa",
  "Tre Xanh",
];

/**
 * Ids are positions counted from 1, so new names belong at the end; inserting one earlier
 * renumbers those after it.
 */
export const BANKS: readonly Bank[] = NAMES.map((shortName, at) => {
  // The first bank has a fixed code, the one `accountOf` also uses. "Trường Sơn" becomes "TRUO".
  const code = at === 0 ? "TVK" : removeAccents(shortName).replace(" ", "").slice(0, 4).toUpperCase();
  return { id: String(at + 1), code, shortName, logo: photo(`bank-${shortName}`, 200, 200).large.url };
});
