import { situationCategories } from "../../src/features/situation/enumerations.ts";
import { degreesOf } from "../maps/earth.ts";
import { isInVietnam, isWet } from "../maps/land.ts";
import { TOWNS } from "../maps/towns.ts";
import type { Person } from "../people.ts";
import { campaign, type Campaign } from "./campaigns.ts";
import type { CauseName } from "./causes.ts";
import { addressOf, type Place } from "./places.ts";
import { PROVINCES } from "./provinces.ts";
import { Dice, onDemand } from "./random.ts";
import { situation, type Situation } from "./situations.ts";
import { DAY } from "./times.ts";

/** What the map knows besides the campaigns and people in need that lists begin with. */
export interface Nationwide {
  readonly campaigns: Campaign[];
  readonly situations: Situation[];
}

/** So many campaigns and people in need are in a district, around its middle. */
interface District {
  readonly name: string;
  readonly province: string;
  readonly lat: number;
  readonly lng: number;
  readonly campaigns: number;
  readonly situations: number;
  /** A flood has hit it: of most people in need only the address is known. */
  readonly isFlooded?: boolean;
}

const HA_NOI: readonly (readonly [name: string, lat: number, lng: number])[] = [
  ["quận Hoàn Kiếm", 21.029, 105.852],
  ["quận Ba Đình", 21.036, 105.826],
  ["huyện Sóc Sơn", 21.26, 105.85],
  ["quận Cầu Giấy", 21.033, 105.793],
  ["quận Hai Bà Trưng", 21.006, 105.858],
  ["quận Hoàng Mai", 20.975, 105.856],
  ["quận Long Biên", 21.035, 105.905],
  ["quận Hà Đông", 20.965, 105.775],
  ["huyện Thanh Trì", 20.92, 105.84],
  ["huyện Đông Anh", 21.14, 105.85],
  ["huyện Gia Lâm", 21.02, 105.93],
  ["huyện Hoài Đức", 21.03, 105.74],
];

const QUANG_TRI: typeof HA_NOI = [
  ["huyện Hải Lăng", 16.69, 107.25],
  ["huyện Triệu Phong", 16.79, 107.18],
  ["huyện Cam Lộ", 16.81, 106.98],
  ["huyện Gio Linh", 16.93, 107.05],
  ["huyện Vĩnh Linh", 17.05, 107.0],
  ["huyện Đakrông", 16.63, 106.95],
];

const DISTRICTS: readonly District[] = [
  ...HA_NOI.map(([name, lat, lng]) => ({ name, province: "Hà Nội", lat, lng, campaigns: 20, situations: 24 })),
  ...QUANG_TRI.map(([name, lat, lng]) => {
    return { name, province: "Quảng Trị", lat, lng, campaigns: 9, situations: 1750, isFlooded: true };
  }),
  {
    name: "huyện Lệ Thủy",
    province: "Quảng Bình",
    lat: 17.22,
    lng: 106.79,
    campaigns: 12,
    situations: 1240,
    isFlooded: true,
  },
  ...TOWNS.filter(({ rank, province }) => rank < 3 && province !== "Hà Nội").map(({ district, province, centre }) => {
    const dice = new Dice(`need in ${province}`);
    const [lng, lat] = degreesOf(centre);
    const situations = dice.chance(0.3) ? dice.between(1, 9) : dice.between(10, 180);
    const name = district[0]!.toLowerCase() + district.slice(1);
    return { name, province, lat, lng, campaigns: dice.between(1, 16), situations };
  }),
];

type Spot = Pick<Place, "lat" | "lng">;

const WARDS = ["Trần Phú", "Quang Trung", "Minh Khai", "Tân An", "Hòa Bình", "Phú Xuân", "An Khánh", "Vĩnh Hưng"];

/** What campaigns are called; {} is the ward. */
const NAMES: readonly (readonly [name: string, cause: CauseName])[] = [
  ["Bữa cơm 2.000 đồng {}", "meal"],
  ["Nồi cháo sáng cho bệnh nhân ở {}", "meal"],
  ["Áo ấm gửi từ {}", "clothes"],
  ["Mái nhà mới cho hai mẹ con ở {}", "house"],
  ["Tủ sách ngõ nhỏ {}", "books"],
  ["Lớp học tình thương {}", "school"],
  ["Học bổng Vượt khó {}", "graduation"],
  ["Thuốc và sữa cho các cụ {}", "elder"],
  ["Ca mổ mắt cho cô lao công {}", "hospital"],
  ["Nước sạch về {}", "water"],
  ["Trồng lại hàng cây {}", "forest"],
];

/** How far from the middle of a district people live, in degrees. */
const REACH = 0.04;

/** Looking at the whole coast for each of thousands would take seconds. */
const isByTheSea = onDemand(({ lat, lng }: District) =>
  [-REACH, REACH].some((north) => [-REACH, REACH].some((east) => !isInVietnam(lat + north, lng + east))),
);

/** The name of a city stands on the map in its middle, and should be read. */
const coversName = (province: string) => {
  const capital = PROVINCES.find(({ name }) => name === province);
  return ({ lat, lng }: Spot) =>
    capital !== undefined && Math.abs(lat - capital.lat) < 0.008 && Math.abs(lng - capital.lng) < 0.016;
};

/** Somewhere on dry land around the middle of a district. */
function inside(district: District, dice: Dice): Spot {
  const isUnderName = coversName(district.province);
  const near = (degrees: number) => degrees + (dice.between(-40, 40) / 40) * REACH;
  const isLand = ({ lat, lng }: Spot) => !isWet(lat, lng) && (!isByTheSea(district) || isInVietnam(lat, lng));
  let spot: Spot;
  let tries = 0;
  do spot = { lat: near(district.lat), lng: near(district.lng) };
  while ((isUnderName(spot) || !isLand(spot)) && ++tries < 20);
  return spot;
}

const wardOf = ({ name, province }: District, dice: Dice) => ({
  ward: `${name.startsWith("huyện") ? "xã" : "phường"} ${dice.pick(WARDS)}`,
  district: name,
  province,
});

function campaignIn(district: District, number: number, owners: readonly Person[], now: number): Campaign {
  const dice = new Dice(`campaign ${number}`);
  const place = { ...wardOf(district, dice), ...inside(district, dice) };
  const isUrgent = district.isFlooded === true && dice.chance(0.8);
  const [name, cause] = isUrgent ? (["Tiếp tế cho {} sau lũ", "flood"] as const) : dice.pick(NAMES);
  const target = dice.between(2, 12) * 10;
  const special = {
    photos: dice.between(1, 4),
    urgent: isUrgent,
    ...(dice.chance(0.7) && { left: dice.between(-20, 90) }),
    ...(dice.chance(0.06) && { state: "paused" as const }),
  };
  const owner = dice.pick(owners);
  const called = name.replace("{}", place.ward);
  const raised = (target * dice.between(0, 60)) / 100;
  const row = [owner.id, called, cause, "Hà Nội", target, raised, dice.between(3, 400), special] as const;
  return campaign(row, number, owner, now, place);
}

function situationIn(district: District, number: number, owners: readonly Person[], now: number): Situation {
  const dice = new Dice(`need ${number}`);
  const isOnMap = !district.isFlooded || dice.chance(0.12);
  const { lat, lng } = district;
  const place = { ...wardOf(district, dice), lat, lng };
  const made = situation(
    {
      id: `s-map-${number}`,
      owner: dice.pick(owners),
      created: now - dice.between(1, 300) * DAY,
      place,
      address: addressOf(place),
      category: district.isFlooded ? "CLIMATE_AND_DISASTERS" : dice.pick(situationCategories),
      end: now + dice.between(-40, 90) * DAY,
    },
    number,
  );
  return { ...made, place: { ...place, ...(isOnMap ? inside(district, dice) : { lat: null, lng: null }) } };
}

/** Thousands of them, so that the map has something to show wherever one looks. */
export function makeNationwide(people: readonly Person[], now: number): Nationwide {
  const owners = people.filter(({ enableDonate, password }) => enableDonate && !password);
  const spread = <Item>(count: (district: District) => number, make: (district: District, number: number) => Item) =>
    DISTRICTS.flatMap((district) => Array.from({ length: count(district) }, () => district)).map(make);
  return {
    campaigns: spread(
      (district) => district.campaigns,
      (district, at) => campaignIn(district, 1000 + at, owners, now),
    ),
    situations: spread(
      (district) => district.situations,
      (district, at) => situationIn(district, at, owners, now),
    ),
  };
}
