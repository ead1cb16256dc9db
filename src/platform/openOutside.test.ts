import { expect, test, vi } from "vitest";
import { openOutside } from "./openOutside.ts";

const opened = vi.hoisted((): string[] => []);
vi.mock("./platform.ts", () => ({ isPhone: true }));
vi.mock("@capacitor/app-launcher", () => ({
  AppLauncher: {
    openUrl: async ({ url }: { url: string }) => {
      opened.push(url);
      return { completed: url.startsWith("https:") };
    },
  },
}));

test("who taps a bank twice whose app isn't there comes to its page once", async () => {
  const app = "tavrek://?id=1";
  const page = "https://pay.example.org/?id=1";
  const pay = async () => (await openOutside(app)) || openOutside(page);
  expect([await pay(), await pay()]).toEqual([true, true]);
  expect(opened).toEqual([app, page]);
});
