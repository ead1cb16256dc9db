import type { Person } from "../people.ts";
import { photo } from "../records/photo.ts";
import { told, type Campaign, type FirstCampaign } from "./campaigns.ts";
import { someone } from "./comments.ts";
import { addressOf, PLACES, type AddressedPlace } from "./places.ts";
import { Dice, onDemand } from "./random.ts";
import { DAY, serverTime } from "./times.ts";

/** A stop of the journey that a campaign makes. */
export interface Stop {
  readonly id: string;
  readonly owner: Person;
  readonly campaign: Campaign;
  readonly created: number;
  title: string;
  description: string;
  place: AddressedPlace;
  address: string;
  start: number;
  thumbnail: string;
  updated: number;
  /** When its owner showed it to the feed. */
  shared: number | null;
  deleted?: boolean;
}

const STOPS = [
  ["Nhận hàng tại kho Hà Nội", "Kiểm đếm, dán nhãn, xếp lên ba xe tải. Biên bản giao nhận có chữ ký của lái xe."],
  ["Dừng chân ở thị trấn", "Tiếp nhiên liệu, gửi bớt hàng cho điểm trường thứ hai."],
  ["Vượt đèo trong sương", "Đi chậm, bật đèn vàng, mọi người an toàn."],
  ["Đến {}", "Bà con đã chờ sẵn. Bắt đầu chuyển hàng vào bản bằng gùi."],
  ["Trao tận tay", "Mỗi phần có danh sách ký nhận, ảnh chụp được đăng trong ngày."],
  ["Ghé thăm trạm y tế", "Bàn giao tủ thuốc và hướng dẫn sử dụng."],
  ["Trở về và tổng kết", "Đối chiếu hóa đơn, công bố số dư."],
] as const;

export function makeStops(campaigns: readonly FirstCampaign[], now: number): Stop[] {
  const home = PLACES["Hà Nội"];
  return campaigns.flatMap((campaign) => {
    const { id, owner, firstStops, created, place, end } = campaign;
    const hasEnded = end !== null && end < now;
    return Array.from({ length: firstStops }, (_, at): Stop => {
      const stopId = `j-${id}-${at + 1}`;
      const dice = new Dice(stopId);
      // While a campaign runs, the last ones still lie ahead.
      const start = hasEnded
        ? created + ((end - created) * (at + 1)) / firstStops
        : created + ((now - created) * (at + 1)) / Math.max(1, firstStops - 1);
      const way = Math.min(1, (at + 1) / firstStops);
      const bend = dice.between(-15, 15) / 100;
      const there = way < 0.3 ? home : place;
      const [title, description] = STOPS[at % STOPS.length]!;
      return {
        id: stopId,
        owner,
        campaign,
        created: created + at * 0.01 * DAY,
        updated: created,
        title: told(title, place.ward),
        description,
        place: {
          ...there,
          lat: home.lat + (place.lat - home.lat) * way + bend,
          lng: home.lng + (place.lng - home.lng) * way + bend,
        },
        address: addressOf(there),
        start,
        thumbnail: photo(`${campaign.cause}-${stopId}`, 1000, 700).large.url,
        shared: start < now && dice.chance(0.4) ? start + 0.01 * DAY : null,
      };
    });
  });
}

/** From the first day on; those of one day as they were written down. */
export const inOrder = (stops: readonly Stop[]): Stop[] => {
  const day = ({ start }: Stop) => serverTime(start).slice(0, 10);
  return stops.toSorted((a, b) => day(a).localeCompare(day(b)) || a.created - b.created);
};

export const followersOf = onDemand(({ id }: Stop) => {
  const dice = new Dice(`followers of ${id}`);
  const first = dice.between(0, 2000);
  return new Set(Array.from({ length: dice.between(0, 40) }, (_, at) => someone(first + at * 17)));
});
