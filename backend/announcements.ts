/*
 * Supplies ready-made configuration parts for a new version, a forced update, release notes and a
 * popup. Each entry of `announcements` is a function, so its dates count from the moment it is
 * called.
 */
import { DAY, serverTime } from "./data/times.ts";
import { photo } from "./records/photo.ts";

function picture(text: string, width: number, height: number): string {
  return photo(`poster-${text}`, width, height).large.url;
}

function pictures(texts: readonly string[]) {
  // Ids count from "1" within one list, so `photos` and `releases` share ids.
  return texts.map((text, index) => ({
    id: `${index + 1}`,
    createdTime: serverTime(Date.now() - DAY),
    url: picture(text, 600, 652),
  }));
}

/**
 * The update is forced only when the minimum equals the offered version: (101, 101) forces it,
 * while (101) compares 1 with 101 and does not.
 */
function newestVersion(versionCode: number, forceUpdateMinVerCode = 1) {
  return {
    id: "version-1",
    activeStatus: "ACTIVE",
    name: "Sao kê rõ hơn",
    version: "1.1.0",
    versionCode,
    description: "Xem sao kê theo ngày, tìm chiến dịch trên bản đồ",
    forceUpdate: forceUpdateMinVerCode === versionCode,
    forceUpdateMinVerCode,
    photos: pictures(["Bản 1.1 đã có!|Cập nhật ngay nhé", "Xem sao kê|theo từng ngày"]),
    releases: pictures(["Có gì mới|trong bản này?", "Tìm chiến dịch|trên bản đồ", "Lưu bài viết|để đọc sau"]),
  };
}

/**
 * Runs from a day ago to 30 days ahead, so it is current whenever it is built.
 */
const popup = () => ({
  id: "popup-1",
  photo: picture("Áo ấm cho em|Mùa đông này", 630, 840),
  firtDate: serverTime(Date.now() - DAY),
  lastDate: serverTime(Date.now() + 30 * DAY),
  type: "DEEPLINK",
  objectType: "DONATE_TARGET",
  objectId: "c1",
  data: JSON.stringify({ ownerId: "3" }),
});

/** Parts of the configuration that make the app announce something; its own build has the number 100. */
export const announcements = {
  "new-version": () => ({ version: newestVersion(101) }),
  "forced-update": () => ({ version: newestVersion(101, 101) }),
  "release-notes": () => ({ version: newestVersion(100) }),
  popup: () => ({ popup: popup() }),
};
