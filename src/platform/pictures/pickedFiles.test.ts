import { expect, test, vi } from "vitest";
import { logoutLocal } from "../../core/server/session.ts";
import { addFiles, findPicked, pickedOf } from "./pickedFiles.ts";

vi.mock("./pickFiles.ts", () => ({ pickFiles: async () => [new File([], "anh.jpg", { type: "image/jpeg" })] }));

test("what somebody has picked shows to nobody who signs in later, but stays in their own drafts", async () => {
  const pick = () => addFiles("image", false, async (file) => file);
  const [old] = await pick();
  await logoutLocal();
  expect(pickedOf("image")).toEqual([]);
  const added = await pick();
  expect(pickedOf("image")).toEqual(added);
  expect(findPicked(old!)).toBeDefined();
});
