import { photo } from "../records.ts";
import type { Campaign } from "./campaigns.ts";
import { CAUSES } from "./causes.ts";
import type { Person } from "../people.ts";
import type { Place } from "./places.ts";
import type { MarkerType } from "../../src/core/enumerations/situations.ts";
import { Dice } from "./random.ts";
import { DAY } from "./times.ts";

/** A person or household in need. */
export interface Situation {
  readonly id: string;
  readonly owner: Person;
  readonly created: number;
  readonly title: string;
  readonly description: string;
  readonly humanityName: string;
  readonly place: Place;
  readonly address: string;
  readonly telephone: string;
  readonly category: MarkerType;
  readonly thumbnail: string;
  readonly photos: readonly string[];
  readonly end: number;
  deleted?: boolean;
}

const PEOPLE = [
  [
    "Giàng Thị Dợ",
    "Một mình nuôi ba con nhỏ",
    "Chồng mất vì tai nạn lao động năm ngoái. Chị Dợ đi cuốc nương thuê, ngày có việc ngày không; ba con nhỏ thay nhau trông em để đi học.",
  ],
  [
    "Bà Nguyễn Thị Lựu",
    "Già yếu, nhà sập sau lũ",
    "Bà Lựu 81 tuổi, sống một mình. Trận lũ vừa rồi cuốn mất gian bếp và toàn bộ lúa giống, bà đang ở nhờ nhà hàng xóm.",
  ],
  [
    "Em Hồ Văn Lai",
    "Bị tai nạn mất chân trái",
    "Lai 11 tuổi, học giỏi Toán. Em cần một chiếc chân giả vừa với tuổi đang lớn, mỗi năm phải thay một lần.",
  ],
  [
    "Gia đình anh A Phong",
    "Năm người, một chiếc chăn",
    "Nhà ở lưng đồi, vách nứa. Mùa đông cả nhà ngủ quanh bếp lửa; con út vừa nằm viện vì viêm phổi.",
  ],
  [
    "Chị Thạch Thị Na",
    "Suy thận, chạy thận ba lần mỗi tuần",
    "Mỗi lần đi viện chị phải dậy từ 3 giờ sáng để kịp chuyến xe. Tiền xe và thuốc đã hơn thu nhập của cả gia đình.",
  ],
  [
    "Cụ Trần Văn Mười",
    "Mù loà, không người thân",
    "Cụ Mười bán vé số đến năm 79 tuổi thì mắt mờ hẳn. Hàng xóm thay phiên nấu cơm cho cụ.",
  ],
] as const;

/** The places in need that campaigns help; every third is over by now. */
export function makeSituations(campaigns: readonly Campaign[], now: number): Situation[] {
  return campaigns.flatMap(({ situationIds, owner, created, place, address, cause }) =>
    situationIds.map((id, at): Situation => {
      const dice = new Dice(id);
      const [humanityName, title, description] = PEOPLE[(at + id.length) % PEOPLE.length]!;
      const picture = (number: number) => photo(`house-${id}-${number}`, 800, 800).large.url;
      return {
        id,
        owner,
        created: created - dice.between(1, 20) * DAY,
        title,
        description,
        humanityName,
        place: {
          ...place,
          lat: place.lat + dice.between(-30, 30) / 1000,
          lng: place.lng + dice.between(-30, 30) / 1000,
        },
        address,
        telephone: `09${dice.between(10_000_000, 99_999_999)}`,
        category: CAUSES[cause].category,
        thumbnail: picture(1),
        photos: Array.from({ length: dice.between(1, 4) }, (_, number) => picture(number + 1)),
        end: now + (at % 3 === 2 ? -5 : 60) * DAY,
      };
    }),
  );
}
