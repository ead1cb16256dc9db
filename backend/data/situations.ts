/*
 * Makes up the people in need that campaigns help, together with some that no campaign has taken
 * up. makeSituations first gathers bare reports, which hold an owner, times, a place and a
 * category, from two sources. Then situation completes each one: its position in the joined list
 * chooses the texts, and dice named after its id draw the rest. So reordering the list changes who
 * is described, but not the telephone, the shift of the place or the number of photos.
 */
import { situationCategories, type MarkerType } from "../../src/features/situation/enumerations.ts";
import type { Person } from "../people.ts";
import { photo } from "../records/photo.ts";
import type { FirstCampaign } from "./campaigns.ts";
import { addressOf, PLACES, type AddressedPlace, type Place } from "./places.ts";
import { Dice } from "./random.ts";
import { DAY } from "./times.ts";

export interface SituationPhoto {
  readonly id: string;
  readonly url: string;
}

/** A person or household in need. */
export interface Situation {
  /**
   * Also names the dice and the photos, so another id means other made-up details.
   */
  readonly id: string;
  readonly owner: Person;
  readonly created: number;
  title: string;
  description: string;
  humanityName: string;
  place: AddressedPlace;
  address: string;
  telephone: string;
  category: MarkerType;
  /** The cover comes first. */
  photos: readonly SituationPhoto[];
  /**
   * Lies in the past for those who are no longer helped.
   */
  readonly end: number;
  deleted?: boolean;
}

/**
 * Each entry holds the name, the title and the description, in the order in which situation takes
 * them apart.
 */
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
    "Mù lòa, không người thân",
    "Cụ Mười bán vé số đến năm 79 tuổi thì mắt mờ hẳn. Hàng xóm thay phiên nấu cơm cho cụ.",
  ],
  [
    "Hai cháu Sùng A Páo, Sùng Thị Mỷ",
    "Mồ côi, ở với bà ngoại",
    "Bố mẹ mất sớm, hai cháu ở với bà ngoại đã yếu. Páo lớp 7 vừa học vừa chăn trâu thuê, Mỷ năm nay vào lớp 1 mà chưa có sách vở.",
  ],
  [
    "Ông Lê Văn Bảy",
    "Mất thuyền sau bão",
    "Cơn bão số 6 đánh chìm chiếc thuyền nhỏ, cũng là kế sinh nhai của cả nhà. Ông Bảy 64 tuổi, đang đi vá lưới thuê để nuôi vợ liệt nửa người.",
  ],
  [
    "Bé Đinh Thị Hạnh",
    "Tim bẩm sinh, chờ mổ",
    "Hạnh 4 tuổi, nặng chưa đến 11 cân. Bác sĩ hẹn mổ trong quý này; bảo hiểm trả phần lớn, gia đình còn thiếu tiền đi lại và thuốc sau mổ.",
  ],
  [
    "Chị Lò Thị Pâng",
    "Nuôi con bại não một mình",
    "Con trai chị 9 tuổi, phải có người bên cạnh cả ngày. Chị nhận thêu khăn tại nhà, mỗi tháng được chừng một triệu rưỡi.",
  ],
  [
    "Gia đình bà Neang Sóc Kha",
    "Không có nước sạch mùa khô",
    "Bảy người dùng chung một lu nước mua. Giếng gần nhất cách nhà hai cây số và đã nhiễm phèn.",
  ],
  [
    "Em Nguyễn Hoàng Phúc",
    "Đỗ đại học, chưa có tiền nhập học",
    "Phúc đỗ ngành Sư phạm Toán. Mẹ em bán rau ở chợ huyện, bố chạy xe ôm; cả nhà đang vay để em kịp nhập học.",
  ],
  [
    "Anh Rơ Châm Thul",
    "Ngã giàn giáo, liệt hai chân",
    "Anh Thul 35 tuổi, thợ hồ. Từ ngày tai nạn, vợ anh đi hái cà phê thuê, con gái lớn nghỉ học trông em.",
  ],
] as const;

/** So many were reported lately, and no campaign helps them yet. */
const FRESH = 9;

/**
 * What is known before the details are made up. The place is still the exact one, which situation
 * copies and shifts.
 */
interface Reported extends Pick<Situation, "id" | "owner" | "created" | "address" | "category" | "end"> {
  readonly place: Place;
}

/** Somebody in need, who lives near a place. */
export function situation({ place, ...reported }: Reported, number: number): Situation {
  const { id } = reported;
  // The draws fall in the order of the fields below: latitude, longitude, telephone, number of
  // photos. A new draw between them would change all that come after it.
  const dice = new Dice(id);
  // Starts over when the entries run out: with 13 of them, number 13 gets the first again.
  const [humanityName, title, description] = PEOPLE[number % PEOPLE.length]!;
  // Shifts by at most 0.03 degrees either way, in steps of a thousandth: a draw of -12 takes 0.012
  // off. People at one place so rarely share the same point on the map.
  const near = (degrees: number) => degrees + dice.between(-30, 30) / 1000;
  return {
    ...reported,
    title,
    description,
    humanityName,
    place: { ...place, lat: near(place.lat), lng: near(place.lng) },
    telephone: `09${dice.between(10_000_000, 99_999_999)}`,
    photos: Array.from({ length: dice.between(1, 4) }, (_, at) => ({
      id: `${id}-photo-${at + 1}`,
      url: photo(`house-${id}-${at + 1}`, 800, 800).large.url,
    })),
  };
}

/** The people in need whom campaigns help, every third of them no longer, and those reported lately. */
export function makeSituations(
  people: readonly Person[],
  campaigns: readonly FirstCampaign[],
  now: number,
): Situation[] {
  // The position counts within one campaign, so its third, sixth and ninth ended five days ago and
  // the others run for 60 more days. Each was reported 1 to 20 days before its campaign began. An
  // id that two campaigns list would come out twice, so ids must differ between them.
  const helped = campaigns.flatMap(({ situationIds, owner, created, place, address, category }) =>
    situationIds.map((id, at) => ({
      id,
      owner,
      created: created - new Dice(`age of ${id}`).between(1, 20) * DAY,
      place,
      address,
      category,
      end: now + (at % 3 === 2 ? -5 : 60) * DAY,
    })),
  );
  // At least one such person must exist, or the fresh situations get no owner. They take turns
  // when there are fewer of them than situations.
  const reporters = people.filter(({ redCrossLevel }) => redCrossLevel !== null);
  // These are a day and a half apart, the newest first: the first is 0.3 days old and the ninth
  // 12.3 days.
  const fresh = Array.from({ length: FRESH }, (_, at) => {
    const dice = new Dice(`fresh situation ${at}`);
    const place = dice.pick(Object.values(PLACES));
    return {
      id: `s-${at + 1}`,
      owner: reporters[at % reporters.length]!,
      created: now - (at * 1.5 + 0.3) * DAY,
      place,
      address: addressOf(place),
      category: situationCategories[at % situationCategories.length]!,
      end: now + 60 * DAY,
    };
  });
  // map hands over the index as the number. The fresh ones take 0 to 8, so the campaigns'
  // situations begin with the tenth entry of PEOPLE, and another value of FRESH would give them
  // other texts.
  return [...fresh, ...helped].map(situation);
}
