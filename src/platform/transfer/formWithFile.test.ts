import { expect, test } from "vitest";
import { formWithFile } from "./formWithFile.ts";

test("a server reads from the form what was put into it", async () => {
  const file = new File(["--\r\nCầu mới\r\n"], 'Cầu "mới" 🌾.mp4', { type: "video/mp4" });
  const form = formWithFile("media", file);
  const received = await new Response(form).formData();
  expect([...received.keys()]).toEqual(["media"]);
  const { name, type, size } = received.get("media") as File;
  expect({ name, type, size }).toEqual({ name: file.name, type: file.type, size: file.size });
  expect(await (received.get("media") as File).text()).toBe(await file.text());
});
