import { describe, expect, test } from "vitest";
import { Form } from "./Form.ts";

interface Account {
  email: string;
  password: string;
  repeated: string;
  note?: string;
}

const accountForm = (options: { initial?: Partial<Account>; tellsAll?: boolean } = {}) =>
  new Form<Account>({
    ...options,
    checks: ({ email, password = "", repeated = "" }) => [
      ["email", email === undefined, "Untouched"],
      ["email", !email, "Empty"],
      ["password", password !== repeated, "Differs"],
      ["password", password.length < 8, "Short"],
      ["repeated", repeated === "", "Missing"],
    ],
  });

describe("errors", () => {
  test("the first one in order shows alone, and typing takes it away", () => {
    const form = accountForm();
    expect(form.check()).toBe(false);
    expect(form.state.errors).toEqual({ email: "Untouched" });

    form.change({ email: "" });
    expect(form.state.errors).toEqual({});
    form.check();
    expect(form.state.errors).toEqual({ email: "Empty" });

    form.change({ email: "lan@example.vn", password: "1234" });
    form.check();
    form.change({ repeated: "1234" });
    expect(form.state.errors).toEqual({ password: "Differs" });
  });

  test("all of them show at once where a form wants that, one to a field", () => {
    const form = accountForm({ tellsAll: true });
    form.check();
    expect(form.state.errors).toEqual({ email: "Untouched", password: "Short", repeated: "Missing" });
  });
});

describe("sending", () => {
  const complete = { email: "lan@example.vn", password: "12345678", repeated: "12345678" };

  test("only a correct form goes out, and only once at a time", async () => {
    const form = accountForm();
    let sent = 0;
    let finish: (answer: string) => void = () => {};
    const send = () => {
      sent++;
      return new Promise<string>((resolve) => (finish = resolve));
    };
    await form.submit(send);
    expect(sent).toBe(0);

    form.change(complete);
    const first = form.submit(send);
    await expect(form.submit(send)).resolves.toBeUndefined();
    expect(sent).toBe(1);
    finish("done");
    await expect(first).resolves.toBe("done");
  });

  test("a failure keeps what was typed, and the form can be sent again", async () => {
    const form = accountForm();
    form.change(complete);
    await expect(form.submit(() => Promise.reject(new Error("refused")))).rejects.toThrow("refused");
    form.refuse("email", "Taken");
    expect(form.state).toEqual({ values: complete, errors: { email: "Taken" }, isSubmitting: false });
    await expect(form.submit(async ({ email }) => email)).resolves.toBe("lan@example.vn");
    expect(form.state.errors).toEqual({});
  });
});

test("values that arrive late fill only what nobody has edited", () => {
  const form = accountForm({ initial: { email: "old@example.vn" } });
  form.change({ note: "" });
  form.prefill({ email: "new@example.vn", note: "Late" });
  expect(form.state.values).toEqual({ email: "new@example.vn", note: "" });
});

test("what is sent once more by itself gives way to what came since, and what its user sends again doesn't", async () => {
  const form = accountForm({ initial: { email: "old@example.vn", password: "12345678", repeated: "12345678" } });
  form.change({ email: "own@example.vn" });
  const send = () =>
    form.submit(async () => ["old", "new"].map((name) => form.prefill({ email: `${name}@example.vn` }).email));
  expect(await send()).toEqual(["own@example.vn", "new@example.vn"]);
  expect(form.state.values.email).toBe("own@example.vn");
  const sendAgain = () => form.submit(async () => form.prefill({ email: "new@example.vn" }).email);
  expect(await sendAgain()).toBe("own@example.vn");
});

test("what is on its way is put right until it has arrived, also for who has left", async () => {
  const form = new Form({ initial: { code: "cũ", name: "Cầu" } });
  form.change({ code: "vo moi" });
  const sent = await form.submit(async () => {
    form.dispose();
    form.write({ code: "VO MOI" });
    return form.prefill({ code: "cũ", name: "Cầu mới" });
  });
  expect(sent).toEqual({ code: "VO MOI", name: "Cầu mới" });
});

test("a form has changed while it differs from what it came with", () => {
  const form = accountForm({ initial: { email: "lan@example.vn" } });
  form.prefill({ note: "Xin chào" });
  expect(form.isChanged).toBe(false);
  form.change({ password: "1" });
  expect(form.isChanged).toBe(true);
  form.change({ password: "" });
  expect(form.isChanged).toBe(false);
  form.change({ email: undefined });
  expect(form.isChanged).toBe(true);
});

test("a choice counts as a change by what it says, not by the object that says it", () => {
  interface Event {
    start: Date;
    photos: readonly (File | { id: string; url: string })[];
  }
  const kept = { id: "1", url: "/1.jpg" };
  const file = (text: string) => new File([text], "photo.jpg", { lastModified: 1 });
  const form = new Form<Event>({ initial: { start: new Date(2026, 4, 1) } });
  const isChangedBy = (changes: Partial<Event>) => {
    form.change(changes);
    return form.isChanged;
  };
  expect(isChangedBy({ start: new Date(2026, 4, 1) })).toBe(false);
  expect(isChangedBy({ start: new Date(2026, 4, 2) })).toBe(true);
  expect(isChangedBy({ start: new Date(2026, 4, 1), photos: [file("a")] })).toBe(true);
  expect(isChangedBy({ photos: [] })).toBe(false);

  form.prefill({ photos: [kept] });
  expect(isChangedBy({ photos: [{ ...kept }] })).toBe(false);
  form.prefill({ photos: [file("a")] });
  expect(isChangedBy({ photos: [file("b")] })).toBe(true);
});

test.each([
  [
    { id: "1", name: "Giáo dục", icon: "old.svg" },
    { id: "1", name: "Giáo dục" },
    { id: "2", name: "Giáo dục" },
  ],
  [{ url: "https://example.org/a", title: "Cũ" }, { url: "https://example.org/a" }, { url: "https://example.org/b" }],
  [
    { label: "Huế", lat: 16 },
    { label: "Huế", lat: 16 },
    { label: "Huế", lat: 17 },
  ],
])("%j chosen again is no change, whatever else the server says of it by now", (before, same, other) => {
  const form = new Form<{ chosen: object }>({ initial: { chosen: before } });
  form.change({ chosen: other });
  expect(form.isChanged).toBe(true);
  form.change({ chosen: same });
  expect(form.isChanged).toBe(false);
});
