import { readFile } from "node:fs/promises";
import type { Page } from "@playwright/test";
import sharp from "sharp";
import { expect, giveLogin, openLogin, test } from "./app.ts";
import { becomePhone, PHONES } from "./phoneShell.ts";
import { leaveAndReturn, press, top } from "./steps.ts";

type Platform = (typeof PHONES)[number];

/** What the phone has twice. */
const MEDIA = {
  image: {
    folder: "images",
    ending: "jpg",
    mimeType: "image/jpeg",
    /** As large as a camera's, also once it is made smaller. */
    content: () => {
      const noise = { type: "gaussian", mean: 128, sigma: 40 } as const;
      const create = { width: 1200, height: 900, channels: 3, background: "teal", noise } as const;
      return sharp({ create }).jpeg().toBuffer();
    },
  },
  video: {
    folder: "video",
    ending: "webm",
    mimeType: "video/webm",
    content: () => readFile("backend/data/videos/bien.webm"),
  },
};

/** Signs somebody in who knows the app, and lets it see their photos or videos. */
async function signInOnPhone(page: Page, platform: Platform, type: keyof typeof MEDIA, username: string) {
  const { folder, ending, mimeType, content } = MEDIA[type];
  const names = [`7.${ending}`, `8.${ending}`];
  const place = platform === "ios" ? "photos://" : `content://media/external/${folder}/media/`;
  const file = { type: mimeType, content: await content() };
  await becomePhone(page, {
    platform,
    answers: {
      "Preferences.keys": { keys: ["viewedIntro"] },
      "Preferences.get": { value: "true" },
      "LocalNotifications.checkPermissions": { display: "granted" },
      "PhotoLibrary.requestAuthorization": { state: "authorized" },
      "PhotoLibrary.getLibrary": {
        assets: names.map((fileName) => ({ id: `${type}:${fileName}`, fileName, type, mimeType })),
        totalCount: names.length,
      },
      "PhotoAlbums.open": { ids: names, created: names.map(() => 0), total: names.length },
      "PhotoThumbnails.get": { url: "/icon.svg" },
    },
    files: Object.fromEntries(names.map((name) => [place + name, file])),
  });
  await page.goto("/");
  await openLogin(page);
  await giveLogin(page, username);
}

const openLink = (page: Page, path: string) =>
  page.evaluate((url) => shell.tell("App.appUrlOpen", { url }), `https://example.org/${path}`);

/** What of the requests is left on the phone. */
const leftovers = (page: Page) =>
  page.evaluate(() => [...phoneFiles.keys()].filter((address) => address.includes("/requests/")));

for (const platform of PHONES) {
  test(`photos, words and refusals pass between a phone and the server (${platform})`, async ({ page, world }) => {
    await signInOnPhone(page, platform, "image", "quan");
    world.sessions.expireAll(); // so that each piece is sent again
    await press(page, "Tạo mới");
    await press(page, "Đăng ảnh");
    await press(page, "Chọn nhiều ảnh");
    await press(page, "Ảnh 2 trên 2");
    await press(page, "Tiếp tục");
    await press(page, "Viết chú thích cho ảnh");
    await top(page).getByPlaceholder("Viết chú thích cho ảnh").first().fill("Góc đọc\nmới 🌾");
    await press(page, "Xong");
    world.switches.faults = [{ path: "media/session/init-upload", losesAnswer: true, times: 1 }];
    await press(page, "Đăng");
    await expect(page.getByText("Đã đăng bài viết.")).toBeVisible();
    const [post] = world.content.posts;
    expect(post!.medias).toMatchObject([{ caption: "Góc đọc\nmới 🌾" }, { caption: null }]);

    await openLink(page, `post/${post!.id}`);
    await press(page, "Bình luận");
    await press(page, "Thêm ảnh");
    await top(page).getByRole("button", { name: "Ảnh 1 trên 2" }).click();
    await top(page).getByRole("textbox").fill("Cảm ơn cả nhà");
    await press(page, "Gửi");
    const comment = top(page).getByRole("article").filter({ hasText: "Cảm ơn cả nhà" });
    await expect(comment.getByRole("button", { name: "Xem ảnh" })).toBeVisible();

    const deleted = { code: 1, error_code: "user-was-deleted", error_data: "Trần Thị Bưởi" };
    world.switches.faults = [{ path: "", method: "PUT", status: 400, body: deleted, times: 1 }];
    await comment.getByRole("button", { name: "Thích" }).click();
    await expect(page.getByRole("dialog")).toContainText("Trần Thị Bưởi");
    expect(await leftovers(page)).toEqual([]);
  });

  test(`a video goes on while its author leaves the phone's app (${platform})`, async ({ page, world }) => {
    await signInOnPhone(page, platform, "video", "nangam");
    await press(page, "Tạo mới");
    await press(page, "Đăng video");
    await press(page, "Chọn video");
    await press(page, "Video 2 trên 2");
    await press(page, "Chọn");
    await top(page).getByRole("textbox").fill("Thuyền mới ra khơi");
    let letGo = () => {};
    world.switches.faults = [{ path: "media/session/", until: new Promise<void>((resolve) => (letGo = resolve)) }];
    await press(page, "Đăng");
    await expect(page.locator("article[aria-busy]")).toContainText("Thuyền mới ra khơi");
    await leaveAndReturn(page);
    letGo();
    await expect(page.getByText("Đã đăng video.")).toBeVisible();
    expect(world.content.posts[0]).toMatchObject({ content: "Thuyền mới ra khơi", medias: [{ type: "VIDEO" }] });

    // The video and its cover.
    const { awake, sent } = await page.evaluate(() => ({
      awake: shell.calls["Requests.stayAwake"],
      sent: shell.calls["Requests.send"]!.filter(({ goesOn }) => goesOn),
    }));
    expect(sent).toHaveLength(2);
    expect(awake).toEqual(sent.map(({ id }) => ({ id, notice: "Đang gửi ảnh và video" })));
    expect(await leftovers(page)).toEqual([]);
  });

  test(`a report is exported on a phone, once it has a connection (${platform})`, async ({ page }) => {
    await signInOnPhone(page, platform, "image", "quan");
    await openLink(page, "user/quan");
    const reports = top(page).locator("section").filter({ hasText: "Báo cáo thu chi" });
    await reports.getByRole("button", { name: "Xem tất cả" }).click();
    await top(page).getByRole("tab", { name: "Ngoài chiến dịch" }).click();
    await top(page).getByRole("button", { name: "Quà Tết" }).click();
    const open = top(page).getByRole("button", { name: "Xuất báo cáo" });
    await open.waitFor();
    await page.context().setOffline(true);
    await open.click();
    await expect(page.getByText("Không có kết nối mạng")).toBeVisible();
    await page.context().setOffline(false);
    await open.click();
    const opened = () => page.evaluate(() => shell.calls["FileViewer.openDocumentFromLocalPath"]);
    await expect.poll(opened).toMatchObject([{ path: expect.stringMatching(/Qua_Tet_cho_ba_con_Kong_Chro.xlsx$/) }]);
    expect(await page.evaluate(() => [...phoneFiles.values()].at(-1)?.slice(0, 2).text())).toBe("PK");
    expect(await leftovers(page)).toEqual([]);
  });
}
