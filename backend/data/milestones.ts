import type { Person } from "../people.ts";
import { photo, type PhotoRecord } from "../records/photo.ts";
import type { Campaign } from "./campaigns.ts";
import type { CauseName } from "./causes.ts";
import type { Line } from "./statements.ts";
import { DAY } from "./times.ts";

/** A dated landmark of somebody's charity work. */
export interface Milestone {
  readonly id: string;
  readonly owner: Person;
  readonly created: number;
  name: string;
  content: string;
  photo: PhotoRecord;
  /** The moment that it marks. */
  time: number;
  campaign: Campaign | null;
  /** The line of its owner's statement that it tells about. */
  transaction?: Line | null;
  updated: number;
  deleted?: boolean;
}

const MILESTONES: readonly (readonly [
  owner: string,
  name: string,
  content: string,
  cause: CauseName,
  daysAgo: number,
  campaign?: string,
])[] = [
  [
    "3",
    "Chiếc áo thứ 10.000",
    "Mười mùa đông, mười nghìn chiếc áo. Người nhận chiếc áo thứ 10.000 là bé Sùng Thị Mỷ, lớp 1, thích màu cam.",
    "clothes",
    0.07,
    "c1",
  ],
  [
    "3",
    "Đổ xong móng điểm trường Tà Tổng",
    "Sớm hơn kế hoạch chín ngày nhờ bà con ba bản cùng góp công.",
    "school",
    6,
    "c2",
  ],
  ["2", "Thông xe cầu Hướng Lập nhịp đầu", "12 mét đầu tiên. Đã đi bộ qua được!", "bridge", 4, "c8"],
  ["2", "Chuyến đi thứ 50", "Từ một chiếc xe máy và hai thùng mì năm nào.", "house", 34],
  ["Đội Cứu trợ Khẩn cấp Hà Giang", "500 hộ đã có nước sạch", "Hoàn thành đợt 1 sau 68 giờ.", "flood", 3, "c14"],
  ["1024", "Cây đước thứ 4.200", "Rừng non đã che kín 1,5 hecta bãi lầy.", "forest", 11, "c51"],
  ["Câu lạc bộ Hiến máu Bến Tre", "Ca mổ thứ 49 thành công", "Cháu đã về nhà sau 12 ngày điều trị.", "hospital", 8],
  [
    "Nhóm Bếp Yêu Thương Lai Châu",
    "100.000 suất cơm",
    "Suất thứ 100.000 là một suất cháo lươn, trao cho cụ Páo ở phòng 12.",
    "meal",
    17,
    "c25",
  ],
  ["Hội Khuyến học Nghệ An", "Khóa đầu tiên tốt nghiệp", "Bốn bạn trở về quê dạy học.", "graduation", 28, "c44"],
  [
    "Mái ấm Hướng Dương Bến Tre",
    "Sinh nhật 97 của cụ Sáu",
    "Cụ xin một bài vọng cổ và hai miếng bánh.",
    "elder",
    2,
    "c38",
  ],
  ["4", "Một năm bếp cháo đỏ lửa", "365 ngày, nghỉ đúng hai ngày vì bão.", "meal", 21, "c12"],
  ["Đội Cứu trợ Khẩn cấp Kon Tum", "Mái nhà thứ 12", "Còn 18 mái nhà nữa.", "house", 5, "c15"],
];

export function makeMilestones(people: readonly Person[], campaigns: readonly Campaign[], now: number): Milestone[] {
  return MILESTONES.map(([owner, name, content, cause, daysAgo, campaignId], index): Milestone => {
    const id = `m${index + 1}`;
    const created = now - daysAgo * DAY;
    return {
      id,
      owner: people.find((each) => each.id === owner || each.fullname === owner)!,
      created,
      updated: created,
      name,
      content,
      photo: photo(`${cause}-${id}`, 1200, 840),
      time: created - 0.3 * DAY,
      campaign: campaigns.find((each) => each.id === campaignId) ?? null,
    };
  });
}
