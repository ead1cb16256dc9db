import type { Page } from "@playwright/test";
import { fillComments } from "../backend/data/fillComments.ts";
import type { World } from "../backend/world.ts";
import { expect, openApp, test } from "./app.ts";
import { press, top } from "./steps.ts";

const HA_NOI = { latitude: 21.02, longitude: 105.84 };

const start = (page: Page) => top(page).getByRole("textbox", { name: "Nhập địa chỉ" });

/** Somebody in need, with others around them: the first two that the server knows in one place. */
function neighbours({ content: { situations } }: World) {
  const first = situations.find(({ place, id }) =>
    situations.some((other) => other.id !== id && other.place.commune === place.commune),
  )!;
  const others = situations.filter(({ id, place }) => id !== first.id && place.commune === first.place.commune);
  return { first, others };
}

async function openOwnMap(page: Page, name: string): Promise<void> {
  await openApp(page, "/e2e/gallery.html?situations");
  await press(page, "find on the map");
  await top(page).getByPlaceholder("Tên người hoặc gia đình").fill(name);
  await press(page, "Áp dụng");
  await top(page).getByRole("button").nth(1).click();
}
