import { beforeEach, expect, test, vi } from "vitest";
import { formData } from "../src/core/server/formData.ts";
import { http } from "../src/core/server/http.ts";
import { photoFile, signIn, startBackend } from "./testing.ts";

beforeEach(() => void vi.spyOn(console, "warn").mockImplementation(() => {}));

const API = "/api/frontend";
const name = { username: "lannguyen", password: "matkhau123" };
const photo = photoFile();
const banner = { banner: photo, donateTargetId: "c8" };

test.each([
  ["a field is missing", "account/change-username", { username: "lannguyen" }, "password is no string"],
  ["of another kind", "account/update-frame", { showFrame: "true" }, "showFrame is no boolean"],
  ["unknown", "account/change-username", { ...name, id: 1 }, "id is unknown"],
  ["sent to nobody", "account/email/unlink", name, "a body is unknown"],
  ["missing in a form", "donate-target/c8/update-banner", formData({ banner: photo }), "donateTargetId is no c8"],
  ["no file", "donate-target/c8/update-banner", formData({ ...banner, banner: "ảnh" }), "banner is no file"],
  ["unknown in a form", "donate-target/c8/update-banner", formData({ ...banner, name: "a" }), "name is unknown"],
  ["unknown behind the path", "account/email/unlink?id=1", {}, "id is unknown behind the path"],
])("what no server takes is refused, and fails the test that sent it: %s", async (_, path, body, problem) => {
  const world = await startBackend();
  world.person("quan")!.logins.ZALO = "quan";
  await signIn(world, "quan");
  await expect(http.post(`${API}/${path}`, { body })).rejects.toMatchObject({ errorCode: "invalid-param" });
  await expect(world[Symbol.asyncDispose]()).rejects.toThrow(`POST ${API}/${path.split("?")[0]}: ${problem}`);
});

test("a form's texts are read as what they stand for", async () => {
  await using world = await startBackend();
  await signIn(world, "quan");
  const campaign = {
    banner: photo,
    name: "2024",
    description: "Cầu gỗ đã mục.",
    targetAmount: 5_000_000,
    address: "Tà Tổng",
    categoryId: "category-1",
    bankAccountId: "account-2",
    syntax: "CAU2024",
    circumstanceIds: ["s-c1-1"],
    enableCompanion: true,
    autoConfirm: false,
  };
  await http.post(`${API}/donate-target/v1`, { body: formData(campaign) });
  const { name: kept, targetAmount, situationIds, enableCompanion } = world.content.campaigns.at(-1)!;
  expect([kept, targetAmount, situationIds, enableCompanion]).toEqual(["2024", 5_000_000, ["s-c1-1"], true]);
});
