import { PLACES } from "../data/places.ts";
import { PROVINCES } from "../data/provinces.ts";
import { Dice } from "../data/random.ts";
import { kilometreAt, pointAt, type Point } from "./earth.ts";

const STREETS =
  "Lê Lợi,Trần Hưng Đạo,Nguyễn Huệ,Hai Bà Trưng,Quang Trung,Lý Thường Kiệt,Lê Duẩn,Hùng Vương,Trần Phú,Nguyễn Trãi,Phan Chu Trinh,Lý Thái Tổ,Phan Bội Châu,Ngô Quyền,Điện Biên Phủ,Hoàng Diệu,Nguyễn Du,Bà Triệu,Lê Hồng Phong,Phan Đình Phùng,Cách Mạng Tháng Tám,Nguyễn Văn Cừ,Hoàng Hoa Thám,Tôn Đức Thắng,Võ Thị Sáu,Lê Thánh Tông,Đinh Tiên Hoàng,Yết Kiêu,Nguyễn Thái Học,Trần Quốc Toản,Lê Lai,Tô Hiến Thành,Chu Văn An,Xuân Diệu,Bạch Đằng,Hàm Nghi,Duy Tân,Nguyễn Khuyến,Hồ Xuân Hương,Đội Cấn,Trường Chinh,Lạc Long Quân".split(
    ",",
  );
/** So many of them every town has. */
const KNOWN = 10;
const WARDS = ["Trần Phú", "Quang Trung", "Minh Khai", "Lê Lợi", "Tân An", "Hòa Bình", "Phú Xuân"];

/** The middle of the five cities that are provinces of their own. */
const CITY_DISTRICTS: Record<string, string> = {
  "Hà Nội": "Quận Hoàn Kiếm",
  "Hải Phòng": "Quận Hồng Bàng",
  "Đà Nẵng": "Quận Hải Châu",
  "Sài Gòn": "Quận 1",
  "Cần Thơ": "Quận Ninh Kiều",
};

/** One straight street. All of a town's run along it or across. */
export interface Street {
  readonly name: string;
  readonly ward: string;
  readonly runsAcross: boolean;
  /** So many kilometres beside the middle of the town. */
  readonly aside: number;
  /** So many kilometres it reaches to the one side and to the other. */
  readonly from: number;
  readonly to: number;
}

export class Town {
  readonly name: string;
  readonly district: string;
  readonly province: string;
  readonly centre: Point;
  /** 0 for the largest, 3 for a village. */
  readonly rank: number;
  /** In kilometres, as all lengths here. */
  readonly radius: number;
  readonly spacing: number;
  readonly angle: number;
  readonly streets: readonly Street[];
  private readonly kilometre: number;

  constructor(name: string, district: string, province: string, centre: Point, rank: number) {
    const dice = new Dice(`town ${name}`);
    this.name = name;
    this.district = district;
    this.province = province;
    this.centre = centre;
    this.rank = rank;
    this.radius = [9, 4.5, 2.5, 0.6][rank]!;
    this.spacing = [0.9, 0.5, 0.4, 0.25][rank]!;
    this.angle = dice.between(-40, 40) / 100;
    this.kilometre = kilometreAt(centre);
    const names = [STREETS.slice(0, KNOWN), STREETS.slice(KNOWN)].flatMap((some) => dice.some(some, some.length));
    const aside = Math.floor((this.radius * 0.95) / this.spacing);
    const lines = Array.from({ length: 2 * aside + 1 }, (_, index) => (index - aside) * this.spacing);
    this.streets = [false, true]
      .flatMap((runsAcross) => lines.map((at) => ({ runsAcross, aside: at })))
      .toSorted((one, other) => Math.abs(one.aside) - Math.abs(other.aside)) // the best known lie in the middle
      .slice(0, names.length)
      .map((street, index) => {
        const reach = () => (Math.sqrt(this.radius ** 2 - street.aside ** 2) * dice.between(75, 100)) / 100;
        const ward = `Phường ${dice.pick(WARDS)}`;
        return { ...street, name: names[index]!, ward, from: -reach(), to: reach() };
      });
  }

  /** The place that lies so many kilometres along and across the town's streets from its middle. */
  readonly at = (along: number, across: number): Point => {
    const [sine, cosine] = [Math.sin(this.angle), Math.cos(this.angle)];
    const [x, y] = this.centre;
    return [
      x + (along * cosine - across * sine) * this.kilometre,
      y + (along * sine + across * cosine) * this.kilometre,
    ];
  };

  /** The same the other way round. */
  from([x, y]: Point): [along: number, across: number] {
    const [sine, cosine] = [Math.sin(this.angle), Math.cos(this.angle)];
    const [east, south] = [(x - this.centre[0]) / this.kilometre, (y - this.centre[1]) / this.kilometre];
    return [east * cosine + south * sine, south * cosine - east * sine];
  }

  readonly on = ({ runsAcross, aside }: Street, way: number): Point =>
    runsAcross ? this.at(aside, way) : this.at(way, aside);
}

const LARGE = new Set(["Hải Phòng", "Đà Nẵng", "Cần Thơ", "Huế", "Vinh", "Nha Trang", "Biên Hòa", "Buôn Ma Thuột"]);

const isLargest = (name: string) => name === "Hà Nội" || name === "Sài Gòn";

const capitalise = (text: string) => text[0]!.toUpperCase() + text.slice(1);

/** The towns that provinces are governed from, then the villages where people need help. */
export const TOWNS: readonly Town[] = [
  ...PROVINCES.map(({ name: province, capital, lat, lng }) => {
    const district = CITY_DISTRICTS[capital] ?? `Thành phố ${capital}`;
    return new Town(
      capital,
      district,
      province,
      pointAt(lat, lng),
      isLargest(capital) ? 0 : LARGE.has(capital) ? 1 : 2,
    );
  }),
  ...Object.values(PLACES)
    .filter(({ ward }) => !ward.startsWith("phường"))
    .map(({ ward, district, province, lat, lng }) => {
      const name = ward.replace(/^(xã|thị trấn) /, "");
      return new Town(name, capitalise(district), province, pointAt(lat, lng), 3);
    }),
];
