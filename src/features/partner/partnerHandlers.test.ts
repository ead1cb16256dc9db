import { beforeEach, expect, test, vi } from "vitest";
import { handleCall } from "./partnerHandlers.ts";

const openOutside = vi.hoisted(() => vi.fn(async (_address: string) => true));
vi.mock("../../platform/openOutside.ts", () => ({ openOutside }));

beforeEach(() => void openOutside.mockClear());

test.each([
  ["open_tel_link", " 1900 636 468 ", "tel:1900636468"],
  ["open_tel_link", "(+84) 24-3934.5678", "tel:+842439345678"],
  ["open_tel_link", "*101#", "tel:*101%23"],
  ["open_affiliate_link", "https://shop.example.org/?a=1&b=%20", "https://shop.example.org/?a=1&b=%20"],
])("%s of %s opens %s", (handler, argument, opened) => {
  handleCall({ handler, args: [argument] });
  expect(openOutside).toHaveBeenCalledExactlyOnceWith(opened);
});

test.each([
  { handler: "open_tel_link", args: ["1900?body=1"] },
  { handler: "open_tel_link", args: ["+"] },
  { handler: "open_tel_link", args: [1900] },
  { handler: "open_affiliate_link", args: [] },
  { handler: "something_else", args: ["1900"] },
  "open_tel_link",
])("%o opens nothing", (message) => {
  handleCall(message);
  expect(openOutside).not.toHaveBeenCalled();
});
