/*
 * Invents the likes and comments that a thing starts with. Whatever is drawn comes from Dice
 * seeded with the thing's id, and the people are numbers that `someone` turns into ids of the
 * crowd, as gifts, companions and event answers do too. A thing younger than a minute gets neither
 * likes nor comments, since nobody else can have seen it yet. Comments and their replies share one
 * type, and both lists run from newest to oldest.
 */
import { Dice, onDemand } from "./random.ts";
import { MINUTE } from "./times.ts";

export interface Comment {
  readonly id: string;
  readonly authorId: string;
  readonly created: number;
  text: string | null;
  photo: string | null;
  updated?: number;
  deleted?: boolean;
  /** Newest first. */
  readonly replies: Comment[];
}

/** Whatever people comment on and like. */
export interface Thing {
  readonly id: string;
  readonly created: number;
}

const TEXTS = [
  "Thương các con quá!",
  "Cảm ơn cả đoàn. Giữ sức khỏe nhé mọi người.",
  "Mình vừa gửi một chút, mong các em ấm hơn.",
  "Cho mình hỏi nhóm có nhận sách cũ không ạ?",
  "Tuyệt vời quá 👏👏👏",
  "Chúc con mau khỏe!",
  "Năm ngoái mình có đi cùng, đường khó thật sự.",
  "Sao kê đăng ở đâu vậy ad?",
  "Ở xa không góp công được, xin góp chút tiền xăng.",
  "Đọc mà nước mắt cứ chảy.",
  "Bao giờ có chuyến tiếp theo ạ? Em xin một chân khuân vác.",
  "❤️",
  "Nhìn các cụ cười là vui cả ngày.",
  "Ảnh số 3 đẹp quá, xin phép chia sẻ nhé.",
  "Nhà mình ở ngay thị trấn, đoàn đi qua cứ ghé nghỉ, có chỗ ngủ cho 10 người.",
  "Mình thấy làm bài bản như vậy mới bền. Có hóa đơn, có ảnh, có danh sách ký nhận, ai cũng kiểm tra được. Ủng hộ nhóm dài lâu!",
  "Con gái mình đập heo được 320 nghìn, nhờ cô chú chuyển tới các bạn.",
  "Hóng cập nhật.",
  "Mình gửi 5 thùng sữa ra bến xe Mỹ Đình rồi nhé, nhờ đoàn nhận giúp.",
  "Quê mình đó! Cảm ơn mọi người đã nhớ đến bà con.",
  "Ước gì mình cũng làm được như vậy.",
  "Cho em hỏi áo cỡ 10 tuổi còn thiếu nhiều không ạ?",
  "Nhìn nụ cười kia là biết hôm nay vui cỡ nào rồi.",
  "Ba mình xem xong gọi điện bảo: tháng này trích lương hưu góp nhé.",
  "Đường này tháng trước sạt, đoàn nhớ đi sớm.",
  "Lớp em góp được 1 triệu 240 nghìn, nhờ cô chuyển giúp ạ.",
  "Chia sẻ cho nhiều người cùng biết.",
  "Lần sau cho mình theo với, mình biết sửa điện.",
  "Trân trọng từng việc nhỏ.",
  "Hôm nay đọc được tin vui đầu tiên trong ngày.",
  "Có cần thợ hồ không? Đội em ba người, rảnh hai tuần tới.",
  "Mừng quá, mừng quá!",
];

const REPLIES = [
  "Cảm ơn bạn nhiều ạ!",
  "Dạ sao kê ở mục tài khoản của chiến dịch ạ.",
  "Chuyến tới là cuối tháng, mình sẽ báo nhé.",
  "Em cũng nghĩ vậy.",
  "Thương bạn ❤️",
];

/**
 * Has to match the number of people that `persons` makes in crowd.ts, with ids from 1000 to 3499.
 * If it were larger, some ids would belong to nobody.
 */
const CROWD = 2500;

/** Somebody of the crowd, by number. */
export const someone = (number: number) => String(1000 + (number % CROWD));

/** Somebody has just written it: nobody else knows of it yet. */
const isNew = ({ created = 0 }: Partial<Thing>) => Date.now() - created < MINUTE;

/** Who likes what. A few things are liked by thousands, most by a few dozen. */
export const likersOf = onDemand((thing: Pick<Thing, "id"> & Partial<Thing>) => {
  // Only `id` is required here. Without `created` a thing counts as made at 0, so it is old and
  // gets its likers.
  if (isNew(thing)) return new Set<string>();
  const { id } = thing;
  const dice = new Dice(`hearts for ${id}`);
  const most = dice.pick([0, 12, 60, 60, 250, 250, 900, 2400]);
  const [first, step] = [dice.between(0, CROWD), dice.pick([7, 11, 13, 17, 19, 23, 27])];
  // None of the steps shares a factor with 2500, so the walk meets 2500 different people before it
  // repeats, more than the 2400 that `most` can be. It wraps at the end: from 2490 in steps of 7
  // come 3490, 3497 and then 1004.
  const likers = new Set(Array.from({ length: dice.between(0, most) }, (_, at) => someone(first + at * step)));
  // The people that one can sign in as like things too.
  for (const member of ["1", "2", "4"]) if (dice.chance(0.15)) likers.add(member);
  return likers;
});

/** What people have said about a thing, newest first. */
export const commentsOf = onDemand((thing: Thing) => {
  const { id, created } = thing;
  const dice = new Dice(`words on ${id}`);
  const now = Date.now();
  const between = (from: number, share: number) => Math.round(from + (now - from) * share);
  const count = isNew(thing) || dice.chance(0.25) ? 0 : dice.between(1, dice.pick([4, 12, 30, 70]));
  return Array.from({ length: count }, (_, at): Comment => {
    // Squaring crowds the comments towards the time when the thing was made. With three of them
    // the shares are 0.5625, 0.25 and 0.0625, so the newest comes first and none lies in the
    // future.
    const said = between(created + MINUTE, ((count - at) / (count + 1)) ** 2);
    // Numbered from the oldest, so the first in the list carries the highest number.
    const name = `${id}-comment-${count - at}`;
    // Replies fall 1/2, 1/4, 1/6 of the way from the comment to now, which keeps them newest
    // first.
    const replies = Array.from({ length: dice.chance(0.2) ? dice.between(1, 4) : 0 }, (__, back): Comment => ({
      id: `${name}-${back + 1}`,
      authorId: someone(dice.between(0, CROWD)),
      created: between(said, 0.5 / (back + 1)),
      text: dice.pick(REPLIES),
      photo: null,
      replies: [],
    }));
    return {
      id: name,
      authorId: someone(dice.between(0, CROWD)),
      created: said,
      text: dice.pick(TEXTS),
      photo: null,
      replies,
    };
  });
});
