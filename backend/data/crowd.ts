/*
 * Makes up the organisations and people that fill the app, and then lets them follow one another.
 * Names are put together from word lists in which common words are repeated, while traits such as
 * being verified follow from a person's number by remainders. Ids start at 500 for organisations
 * and at 1000 for persons, so the two ranges stay apart. Following comes afterwards, because it
 * needs the whole list of people.
 */
import { removeAccents } from "../../src/core/formats/search.ts";
import type { Links } from "../links.ts";
import { person, type Person } from "../people.ts";
import { seeded } from "./random.ts";

const words = (text: string) => text.split(" ");

/** The commoner a family name, the more often it stands here. */
const FAMILIES = words(
  "Nguyễn Nguyễn Nguyễn Nguyễn Nguyễn Nguyễn Trần Trần Trần Lê Lê Phạm Phạm Hoàng Huỳnh Phan Vũ Võ Đặng Bùi Đỗ Hồ Ngô Dương Lý",
);
export const WOMEN = words(
  "An Anh Bích Châu Chi Dung Giang Hà Hạnh Hiền Hoa Hương Lan Linh Mai Ngọc Nhung Oanh Phương Thảo Trang Vy",
);
const MEN = words(
  "Bảo Bình Cường Dũng Đạt Đức Hải Hiếu Hùng Huy Khánh Long Minh Nam Phong Phúc Quang Sơn Thành Tuấn Vinh",
);
const WOMENS_MIDDLES = words("Thị Thị Ngọc Thu Thanh Bảo Kim");
const MENS_MIDDLES = words("Văn Văn Minh Đức Quốc Hữu Gia");

const PLACES = [
  "Lai Châu",
  "Hà Giang",
  "Quảng Trị",
  "Gia Lai",
  "Bến Tre",
  "Cà Mau",
  "Nghệ An",
  "Lào Cai",
  "Kon Tum",
  "An Giang",
];
const GROUPS = [
  "Quỹ Áo Ấm",
  "Nhóm Bếp Yêu Thương",
  "Câu lạc bộ Hiến máu",
  "Mái ấm Hướng Dương",
  "Hội Khuyến học",
  "Đội Cứu trợ Khẩn cấp",
  "Quỹ Học bổng Vì Trẻ em Nghèo Hiếu học và Người Khuyết tật tỉnh",
];

/**
 * Names are built from few different words, so each word loses its accents once and is then looked
 * up.
 */
const plainWords = new Map<string, string>();

/** A name's words without marks and blanks, with a number that nobody else has. */
function usernameOf(name: string, number: number): string {
  const plain = words(name).map((word) => {
    if (!plainWords.has(word)) plainWords.set(word, removeAccents(word).toLowerCase());
    return plainWords.get(word);
  });
  // The number is added after the cut, or long names would collide: the longest group's name fills
  // all 24 letters before its place begins, so its ten usernames differ by number alone.
  return plain.join("").slice(0, 24) + number;
}

/** Some dozens of organisations, whom nobody signs in as. */
function organisations(random: () => number): Person[] {
  return PLACES.flatMap((place, row) =>
    GROUPS.map((group, column) => {
      // Counts through the grid row by row, from 0 to 69. Row 2, column 3 gives 17, hence the id
      // 517, verified but without donations.
      const number = row * GROUPS.length + column;
      const name = `${group} ${place}`;
      return person(`${500 + number}`, usernameOf(name, number), name, {
        userType: 2,
        verified: number % 5 !== 4,
        enableDonate: number % 3 !== 2,
        likes: Math.floor(random() * 4000),
        profilePhoto: number % 9 === 8 ? "default" : "drawn",
      });
    }),
  );
}

/** Thousands of people, one in twelve of them verified. */
function persons(random: () => number): Person[] {
  const pick = (from: readonly string[]) => from[Math.floor(random() * from.length)]!;
  // Other data picks its people by number through `someone`, so this count and the ids from 1000
  // have to agree with CROWD in comments.ts.
  return Array.from({ length: 2500 }, (_, number) => {
    const isWoman = random() < 0.5;
    const names = isWoman ? WOMEN : MEN;
    // Some carry the names of both parents and more.
    const more = number % 40 === 0 ? `${pick(FAMILIES)} ${pick(names)} ` : "";
    const name = `${pick(FAMILIES)} ${more}${pick(isWoman ? WOMENS_MIDDLES : MENS_MIDDLES)} ${pick(names)}`;
    // Whoever takes donations is verified as well, since 24 is a multiple of 12: number 12 is only
    // verified, number 24 is both.
    const verified = number % 12 === 0;
    return person(`${1000 + number}`, usernameOf(name, 100 + number), name, {
      verified,
      enableDonate: number % 24 === 0,
      likes: verified ? Math.floor(random() * 900) : 0,
      profilePhoto: number % 4 === 3 ? "default" : "drawn",
      details: { gender: isWoman ? "FEMALE" : "MALE" },
    });
  });
}

export function crowd(): Person[] {
  // Both makers draw from this one source in turn, so another draw for organisations changes what
  // the persons get.
  const random = seeded(7);
  return [...organisations(random), ...persons(random)];
}

/** Nearly everybody follows the best-known organisation, and a few others: some verified accounts have many followers. */
export function followAround(follows: Links, all: readonly Person[], bestKnown: string): void {
  const random = seeded(11);
  const verified = all.filter((each) => each.verified);
  // Organisations and persons, mixed.
  const favourites = verified.toSorted((a, b) => (a.likes % 97) - (b.likes % 97));
  for (const { id } of all) {
    if (random() < 0.9) follows.add(id, bestKnown);
    for (let count = 0; count < 3; count++) {
      // Squaring favours the front of the list: 0.5 becomes 0.25, so half of the draws land in the
      // first quarter. At least one person has to be verified, or there is nobody to pick.
      const other = favourites[Math.floor(random() ** 2 * favourites.length)]!;
      if (other.id !== id) follows.add(id, other.id);
    }
  }
}
