import { expect, test, vi } from "vitest";
import { convertFileToBase64, getFileNameFromAddress, getFileNameFromPath, pictureType } from "./files.ts";

test.each([
  [{ name: "IMG_1.JPG", type: "" }, "image/jpeg"],
  [{ name: "anh.jpeg", type: "image/jpg" }, "image/jpeg"],
  [{ name: "anh.Png", type: "application/octet-stream" }, "image/png"],
  [{ name: "IMG_1.HEIC", type: "" }, "image/heic"],
  [{ name: "anh", type: "image/heif" }, "image/heic"],
  [{ name: "renamed.jpg", type: "image/png" }, "image/png"],
  [{ name: "jpg.pdf", type: "application/pdf" }, undefined],
  [{ name: "anh", type: "" }, undefined],
])("%o is %s", (file, type) => {
  expect(pictureType(file)).toBe(type);
});

test("a file travels as Base64 after its type, HEIC as JPEG", async () => {
  // Node has no FileReader.
  vi.stubGlobal(
    "FileReader",
    class {
      result = "";
      onload = () => {};
      async readAsDataURL(file: Blob): Promise<void> {
        const content = Buffer.from(await file.arrayBuffer()).toString("base64");
        this.result = `data:${file.type || "application/octet-stream"};base64,${content}`;
        this.onload();
      }
    },
  );
  const converted = (name: string) =>
    convertFileToBase64(new File(["ảnh"], name), async () => new Blob(["jpeg"], { type: "image/x" }));

  expect(await converted("1.PNG")).toBe("data:image/png;base64,4bqjbmg=");
  expect(await converted("1.HEIC")).toBe("data:image/jpeg;base64,anBlZw==");
  expect(await converted("1.bin")).toBe("4bqjbmg=");
});

test("a file's name is what follows the last slash", () => {
  expect(["/a/b.jpg", "b.jpg", "a/"].map(getFileNameFromPath)).toEqual(["b.jpg", "b.jpg", ""]);
});

test.each([
  ["https://a.vn/anh/b%C3%A9%20Lan.jpg?w=2", "bé Lan.jpg"],
  ["https://a.vn/anh/..%2F..%2Fshared_prefs%2Fapp.xml", "app.xml"],
  ["https://a.vn/anh/100%.jpg", "100%.jpg"],
  ["https://a.vn", ""],
])("the file of %s is called %s", (address, name) => {
  expect(getFileNameFromAddress(new URL(address))).toBe(name);
});
