/*
 * Turns a fixed table of invitations into events around the current time, and makes up who
 * answered them. Rows name their cause, place and campaign by key, and `makeEvents` looks these up
 * and counts the row's days from `now`. An event of a campaign belongs to the campaign's owner,
 * any other to a verified, active person drawn by dice. Answers are made separately, from the
 * event's id and its time of creation.
 */
import type { MarkerType } from "../../src/features/situation/enumerations.ts";
import type { Person } from "../people.ts";
import { photo, type PhotoRecord } from "../records/photo.ts";
import type { Campaign } from "./campaigns.ts";
import { CAUSES, type CauseName } from "./causes.ts";
import { someone } from "./comments.ts";
import { addressOf, PLACES, type AddressedPlace, type PlaceName } from "./places.ts";
import { Dice, onDemand } from "./random.ts";
import type { Line } from "./statements.ts";
import { DAY, HOUR, MINUTE } from "./times.ts";

export interface Event {
  readonly id: string;
  readonly owner: Person;
  readonly created: number;
  name: string;
  content: string;
  start: number;
  /**
   * Null when nobody has said how long it takes.
   */
  end: number | null;
  place: AddressedPlace;
  address: string | null;
  photo: PhotoRecord;
  category: MarkerType | null;
  /**
   * The same object as in the list of campaigns, so changes to the campaign show here too.
   */
  campaign: Campaign | null;
  /** The line of its owner's statement that it belongs to. */
  transaction: Line | null;
  updated: number;
  deleted?: boolean;
}

/**
 * Whoever hasn't answered is missing from the map of answers; there is no value for it.
 */
export type EventAnswer = "FOLLOW" | "WILL_PARTICIPATE";

type EventRow = readonly [
  name: string,
  content: string,
  cause: CauseName,
  /** Some don't know yet where they will meet. */
  place: PlaceName | null,
  /** In days from now, when it starts, and the hours that it takes. */
  start: number,
  hours: number | null,
  /** The campaign that it belongs to, whose owner then invites. */
  campaign?: string,
];

/**
 * A row's position gives its event the id, which also seeds the dice and names the photo, so a row
 * put in the middle changes all those after it. Starts below 1, past ones included, aren't rounded
 * to the hour: 0.02 means 28.8 minutes from now.
 */
const EVENTS: readonly EventRow[] = [
  [
    "Chuyến xe mùa đông số 9",
    "Xuất phát 22 giờ tại cổng công viên. Mang theo áo ấm, đèn pin và một tinh thần khuân vác. Có bảo hiểm chuyến đi cho mọi người đăng ký trước.",
    "clothes",
    "Sín Chéng",
    5,
    40,
    "c1",
  ],
  [
    "Ngày hội đổ móng",
    "Mời cả nhà cùng khởi công điểm trường. Ai không khuân được gạch thì nấu cơm, ai không nấu được cơm thì chơi với bọn trẻ.",
    "school",
    "Tà Tổng",
    12,
    8,
    "c2",
  ],
  [
    "Chủ nhật Đỏ ở Hướng Hóa",
    "Hiến máu tình nguyện từ 7 giờ 30. Nhớ ngủ sớm, ăn nhẹ và mang căn cước.",
    "hospital",
    "Hướng Lập",
    2,
    5,
  ],
  [
    'Đêm nhạc "Mái nhà không dột"',
    "Vé vào cửa là một viên gạch: 50.000 đồng. Toàn bộ tiền vé dành cho nhà bà Tám.",
    "house",
    "Sài Gòn",
    9,
    3,
    "c50",
  ],
  [
    "Dọn bùn trường mầm non",
    "Cần 60 người có ủng và xẻng. Nước uống và cơm trưa có sẵn.",
    "flood",
    "Hải Lăng",
    0.02,
    6,
    "c13",
  ],
  [
    "Trồng 5.000 cây đước",
    "Thủy triều xuống lúc 6 giờ, vì vậy xin đến đúng giờ. Lấm hoàn toàn, vui hoàn toàn.",
    "forest",
    "Đất Mũi",
    16,
    5,
    "c51",
  ],
  [
    "Chợ phiên đồ cũ gây quỹ",
    "Mang đồ còn tốt đến, mang niềm vui về. Quầy sách đồng giá 10.000 đồng.",
    "books",
    "Hà Nội",
    3,
    9,
  ],
  [
    "Lớp sơ cứu cho phụ huynh",
    "Hai tiếng thực hành cùng bác sĩ cấp cứu nhi. Miễn phí, giới hạn 40 người.",
    "hospital",
    "Hà Nội",
    7,
    2,
  ],
  [
    "Gói 1.000 bánh chưng",
    "Gói từ chiều đến đêm, nồi cuối cùng vớt lúc 4 giờ sáng. Ai thức được xin mời!",
    "meal",
    "Hà Nội",
    21,
    16,
    "c12",
  ],
  [
    "Khám bệnh miễn phí tại Đăk Choong",
    "Siêu âm tim, khám mắt, phát thuốc. Bà con nhớ mang sổ bảo hiểm.",
    "hospital",
    "Đăk Choong",
    4,
    9,
    "c35",
  ],
  [
    'Giải chạy "Vì một cây cầu"',
    "Cự ly 5 và 10 km. Mỗi vòng chạy được nhà tài trợ góp 10.000 đồng.",
    "bridge",
    "Sài Gòn",
    30,
    4,
    "c8",
  ],
  ["Ngày hội đọc sách Lũng Cú", "Đổi một câu chuyện lấy một cuốn sách.", "books", "Lũng Cú", 14, 6, "c11"],
  [
    "Tổng kết mùa áo ấm",
    "Cùng xem lại sao kê, ảnh và những điều chưa làm tốt. Có trà nóng.",
    "clothes",
    "Hà Nội",
    -6,
    3,
  ],
  ["Bàn giao nhà số 19", "Mời bà con đến chung vui với bà Tám.", "house", "Bình Đại", -15, 4],
  ["Tết sớm ở mái ấm", "Các cụ mở hàng bằng tiết mục cải lương.", "elder", "Thạnh Phú", -40, 5, "c38"],
  ["Đạp xe xuyên rừng ngập mặn", "35 km, đường bằng, gió ngược.", "forest", "Năm Căn", 25, null],
  ["Dạy các em làm đèn lồng", "Cần 20 anh chị khéo tay và 1 anh chị thật kiên nhẫn.", "school", "Tri Lễ", 18, 4],
  [
    "Họp mặt người đồng hành",
    "Gặp nhau ngoài đời, nói chuyện chiến dịch tới. Địa điểm sẽ báo qua tin nhắn.",
    "graduation",
    null,
    6,
    3,
    "c47",
  ],
  ["Quầy sách 0 đồng", "Ghé lúc nào cũng được, mang về bao nhiêu cũng được.", "books", "Hà Nội", -0.2, null],
];

/**
 * Keeps `place` from ever being null; an event without a place shows it by its null `address` and
 * coordinates. All such events share this one object, so writing to its fields would change each
 * of them.
 */
const NOWHERE: AddressedPlace = { ward: "", district: "", province: "", lat: null, lng: null };

export function makeEvents(people: readonly Person[], campaigns: readonly Campaign[], now: number): Event[] {
  // Needs to hold enough people for the draw between 0 and 40 below, which isn't checked against
  // its length.
  const inviters = people.filter(({ verified, status }) => verified && status === "active");
  return EVENTS.map(([name, content, cause, placeName, starts, hours, campaignId], index): Event => {
    const id = `e${index + 1}`;
    const dice = new Dice(id);
    // Rows without a campaign find none and get null, and so would a row whose campaign id doesn't
    // exist. Both then fall back to an inviter as owner.
    const campaign = campaigns.find((each) => each.id === campaignId) ?? null;
    // People meet on the hour.
    const start = starts < 1 ? now + starts * DAY : Math.round((now + starts * DAY) / HOUR) * HOUR;
    // Lies before both the start and now, even for events that are over. The first row is 1.2
    // hours older than the earlier of the two, the second 12.2, and so on. That is well over a
    // minute, so `answersTo` doesn't take any of them for new.
    const created = Math.min(start, now) - (index * 11 + 1.2) * HOUR;
    const place = placeName ? PLACES[placeName] : NOWHERE;
    return {
      id,
      owner: campaign?.owner ?? inviters[dice.between(0, 40)]!,
      created,
      updated: created,
      name,
      content,
      start,
      end: hours === null ? null : start + hours * HOUR,
      place,
      address: placeName && addressOf(place),
      photo: photo(`${cause}-${id}`, 1200, 840),
      category: CAUSES[cause].category,
      campaign,
      transaction: null,
    };
  });
}

/** Who answered an invitation, and how; whoever answered last comes last. */
export const answersTo = onDemand(({ id, created }: Event) => {
  const dice = new Dice(`answers to ${id}`);
  const first = dice.between(0, 2000);
  // A Map keeps the order in which keys were first set. Setting a key again leaves it in its old
  // place, so somebody who changes their answer has to be deleted first to come last.
  const answers = new Map<string, EventAnswer>();
  if (Date.now() - created < MINUTE) return answers; // somebody has just made it
  // At most 180 people, 13 numbers apart, span 2327 of the 2500 in the crowd. So nobody comes up
  // twice, and the map gets exactly as many answers as were drawn.
  for (let at = dice.pick([0, 2, 9, 40, 180]); at > 0; at--)
    answers.set(someone(first + at * 13), dice.chance(0.6) ? "FOLLOW" : "WILL_PARTICIPATE");
  return answers;
});
