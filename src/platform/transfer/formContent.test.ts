import { expect, test } from "vitest";
import { formContent } from "./formContent.ts";

test("a server reads from the form what was put into it, with its line breaks as they were typed", async () => {
  const form = new FormData();
  const file = new File(["--\r\nCầu mới\r\n"], 'Cầu "mới" 🌾.mp4', { type: "video/mp4" });
  form.append('"lời"', "Một\nhai\r\nba 🌾");
  form.append("media", file);
  form.append("media", new File([], "trống"));
  const received = await new Response(formContent(form)).formData();
  expect([...received.keys()]).toEqual(['"lời"', "media", "media"]);
  expect(received.get('"lời"')).toBe("Một\nhai\r\nba 🌾");
  const [first, second] = received.getAll("media") as File[];
  expect([first!.name, first!.type, await first!.text()]).toEqual([file.name, file.type, await file.text()]);
  expect([second!.name, second!.type, second!.size]).toEqual(["trống", "application/octet-stream", 0]);
});
