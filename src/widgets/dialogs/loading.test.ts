/*
 * Runs the loading overlay, `attempt`, `attemptAgain`, the leave question and `Form` against the
 * real navigator, with just the messages module mocked. Tests settle their promises by hand, then
 * read the outcome from the stack of route names and from the recorded message calls. Those that
 * leave a wait use fake timers to get past `PATIENCE`. The list of waiting work in `loading.tsx`
 * outlives a test, so work that one leaves unsettled would still be listed in the next.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { navigator } from "../../core/navigation/navigator.ts";
import { BusinessException, NetworkException, UnsureException } from "../../core/server/failures.ts";
import { Form } from "../../core/state/Form.ts";
import { t } from "../../core/texts.ts";
import { attempt, attemptAgain } from "./attempt.ts";
import { confirmCloseDialog } from "./confirmClose.ts";
import { PATIENCE, tellDone, unlessLeft, whileLoading } from "./loading.tsx";
import { announce, showErrorMessage, showSuccessMessage, showToastErrorMessage } from "./messages.tsx";

vi.mock(import("./messages.tsx"));

/**
 * The overlay is always opened as "/loading"; `openDialog` passes no name, so tests with real
 * dialogs go by kind or by the stack's length.
 */
const stack = () => navigator.snapshot().map((layer) => layer.route.name);

/**
 * `whileLoading` lists the work and opens the overlay before its first await, so the stack can be
 * checked right after this returns.
 */
function work(): { done: Promise<string>; finish: () => void; fail: () => void } {
  const { promise, resolve, reject } = withResolvers();
  return { done: whileLoading(() => promise), finish: () => resolve("done"), fail: () => reject(new Error("failed")) };
}

function withResolvers() {
  // Placeholders until the executor replaces them, which happens synchronously inside `new
  // Promise`, so the caller gets the real functions.
  let resolve: (value: string) => void = () => {};
  let reject: (reason: Error) => void = () => {};
  const promise = new Promise<string>((settle, refuse) => {
    resolve = settle;
    reject = refuse;
  });
  return { promise, resolve, reject };
}

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  navigator.restart(undefined, { name: "page" });
});

test("work at the same time shares one overlay, which the last one takes down, however it ends", async () => {
  const first = work();
  const second = work();
  expect(stack()).toEqual(["page", "/loading"]);
  // The second work is still listed and not left, so the overlay stays. Once that one fails the
  // list is empty, `every` holds, and it comes down.
  first.finish();
  expect(await first.done).toBe("done");
  expect(stack()).toEqual(["page", "/loading"]);
  second.fail();
  await expect(second.done).rejects.toThrow("failed");
  expect(stack()).toEqual(["page"]);
});

// With words of its own, a screen would normally have those shown. A lost answer overrides them,
// so both rows end in `tellOfEarlier`.
test.each([undefined, "Chưa lưu được"])(
  "who has gone on reads that a failure is about what they did before: %s",
  async (words) => {
    let fail = () => {};
    const lost = new NetworkException("", false, true);
    const sent = attempt(() => new Promise<void>((_, reject) => (fail = () => reject(lost))), {}, words);
    // `attempt` has noted the top page by now, so opening another makes the failure count as an
    // earlier one.
    navigator.open(undefined, { name: "another page" });
    fail();
    await sent;
    expect(stack()).toEqual(["page", "another page"]); // no dialog
    expect(showErrorMessage).toHaveBeenCalledExactlyOnceWith(t("error.earlier-may-have-failed"));
  },
);

test("who has gone on reads that a refusal is about what they did before", async () => {
  let refuse = () => {};
  const refusal = new BusinessException("", { code: 400, error_code: "name-used", error_data: undefined }, false);
  const sent = attempt(() => new Promise<void>((_, reject) => (refuse = () => reject(refusal))), {
    "name-used": () => showErrorMessage("Tên đã được dùng"),
  });
  navigator.open(undefined, { name: "another page" });
  refuse();
  await sent;
  // The toast comes first and says that the refusal is about earlier work; the screen's own answer
  // to the code then gives the reason.
  expect(showToastErrorMessage).toHaveBeenCalledExactlyOnceWith(t("error.earlier-refused"));
  expect(showErrorMessage).toHaveBeenCalledExactlyOnceWith("Tên đã được dùng");
});

test("who has gone on is asked to try again what they did before", async () => {
  let fail = () => {};
  const sent = attemptAgain(() => new Promise<void>((_, reject) => (fail = () => reject(new UnsureException()))));
  navigator.open(undefined, { name: "another page" });
  fail();
  await vi.waitFor(() => expect(navigator.top?.kind).toBe("dialog"));
  const message = t("error.earlier-may-have-arrived");
  expect(navigator.snapshot().at(-1)!.element).toMatchObject({ props: { message, okText: t("base.retry") } });
  // Closing without a result counts as declining, so `attemptAgain` gives undefined and doesn't
  // run the work a second time.
  navigator.top!.close();
  await sent;
});

test("a dialog that opens meanwhile lies above the overlay, until work starts that it has to wait for", async () => {
  const first = work();
  navigator.open(undefined, { kind: "dialog", name: "dialog" });
  expect(stack()).toEqual(["page", "/loading", "dialog"]);
  // The overlay is no longer on top, so `cover` closes it and opens a new one. The old one's
  // handler sees that it was replaced and doesn't mark the work as left.
  const second = work();
  expect(stack()).toEqual(["page", "dialog", "/loading"]);
  first.finish();
  second.finish();
  await Promise.all([first.done, second.done]);
  expect(stack()).toEqual(["page", "dialog"]);
});

test("who has waited for a few seconds can go on with something else, and then isn't taken anywhere", async () => {
  vi.useFakeTimers();
  try {
    const { promise, resolve } = withResolvers();
    const opens = vi.fn();
    const done = attempt(() => unlessLeft(promise)).then((answer) => answer && opens());
    // Too early: no time has passed on the fake clock, so `mayLeave` refuses and the overlay
    // stays.
    await navigator.back();
    expect(stack()).toEqual(["page", "/loading"]);
    await vi.advanceTimersByTimeAsync(PATIENCE);
    // Leaving now broadcasts `left`, which makes `unlessLeft` reject. `attempt` then gives
    // undefined, and the late answer below changes nothing.
    await navigator.back();
    expect(stack()).toEqual(["page"]);
    resolve("too late");
    await done;
    expect(opens).not.toHaveBeenCalled();
  } finally {
    vi.useRealTimers();
  }
});

test("who was promised to hear what comes of it does so in sight, also on the same page", async () => {
  vi.useFakeTimers();
  try {
    const { topPage } = navigator;
    const first = work();
    await vi.advanceTimersByTimeAsync(PATIENCE);
    await navigator.back();
    first.finish();
    await first.done;
    // Leaving the wait put the page among the promised ones. The first `tellDone` uses that up, so
    // the second is merely announced.
    for (const text of ["đã xong", "lần sau"]) tellDone(topPage, text);
    expect(showSuccessMessage).toHaveBeenCalledExactlyOnceWith("đã xong");
    expect(announce).toHaveBeenCalledExactlyOnceWith("lần sau");
  } finally {
    vi.useRealTimers();
  }
});

test("who is asked whether to leave what is on its way stays once they hear that it failed", async () => {
  vi.useFakeTimers();
  try {
    const first = work();
    await vi.advanceTimersByTimeAsync(PATIENCE);
    await navigator.back();
    // The work is still under way for this page, so the question is tied to `whenEnded` and closes
    // with false as soon as the work fails.
    const leaves = confirmCloseDialog({ title: "Thoát?", message: "" });
    expect(stack()).toHaveLength(2);
    first.fail();
    await expect(first.done).rejects.toThrow("failed");
    expect([await leaves, stack()]).toEqual([false, ["page"]]);
  } finally {
    vi.useRealTimers();
  }
});

test("what is on its way is neither sent again nor changed by who wants that: they wait again, but for nothing else", async () => {
  vi.useFakeTimers();
  try {
    for (const isForm of [true, false]) {
      const form = new Form<{ name: string }>({ initial: { name: "Lan" } });
      const { promise, resolve } = withResolvers();
      const sent = vi.fn((_to: { id: string }) => promise);
      // Each call builds a new array and object, so the same work has to be recognised by its
      // contents, not by identity.
      const sendTo = (id: string) => attempt([sent, { id }]);
      const send = () => (isForm ? form.submit(() => sendTo("1")) : sendTo("1"));
      const done = send();
      await vi.advanceTimersByTimeAsync(PATIENCE);
      const wishes: (() => unknown)[] = isForm ? [send, () => form.change({ name: "Mai" })] : [send];
      for (const again of wishes) {
        // Leaving works at once here: `PATIENCE` has passed for the first wait, and a resumed one
        // is opened with a patience of 0.
        await navigator.back();
        expect(stack()).toEqual(["page"]);
        again();
        expect(stack()).toEqual(["page", "/loading"]);
      }
      await navigator.back();
      sent.mockResolvedValueOnce("something else");
      // Another id makes it other work, which runs at once. Its overlay comes down although "1" is
      // still pending, because that one was left.
      expect(await sendTo("2")).toBe("something else");
      expect(stack()).toEqual(["page"]);
      resolve("sent");
      expect(await done).toBe("sent");
      // Two calls are one for "1" and one for "2": the repeats sent nothing, and the form kept its
      // value.
      expect([stack(), sent.mock.calls.length, form.state.values.name]).toEqual([["page"], 2, "Lan"]);
    }
  } finally {
    vi.useRealTimers();
  }
});

test.each(["within", "around"])(
  "what may have been saved counts as changed although it was taken back: told %s its form",
  async (where) => {
    const form = new Form<{ amount: string }>({ initial: { amount: "39" } });
    const save = (failure?: Error) => {
      const send = () => (failure ? Promise.reject(failure) : Promise.resolve(true));
      // Within the form, `attempt` swallows the failure, so the form can learn of a lost answer
      // only through the `answerLost` broadcast.
      return where === "within" ? form.submit(() => attempt(send)) : attempt(() => form.submit(send));
    };
    form.change({ amount: "390" });
    await save(new NetworkException("", false, true));
    // Back at the initial value, yet 390 may have been stored. Only a save that succeeds settles
    // it, not one that fails before sending.
    form.change({ amount: "39" });
    await save(new NetworkException("", false)); // it hasn't left the phone
    expect(form.isChanged).toBe(true);
    await save();
    expect(form.isChanged).toBe(false);
  },
);

test("who has left a form hears what was wrong with it all the same", async () => {
  const form = new Form<{ name: string }>({ initial: { name: "Lan" } });
  form.refuse("name", "Tên này đã có người dùng");
  expect(showErrorMessage).not.toHaveBeenCalled();
  form.dispose();
  form.refuse("name", "Tên này đã có người dùng");
  expect(showErrorMessage).toHaveBeenCalledExactlyOnceWith("Tên này đã có người dùng");
});

test("what somebody no longer waits for keeps the next work's overlay no longer up", async () => {
  vi.useFakeTimers();
  try {
    const hanging = work();
    await vi.advanceTimersByTimeAsync(PATIENCE);
    await navigator.back();
    navigator.open(undefined, { name: "other" });
    const next = work();
    expect(stack()).toEqual(["page", "other", "/loading"]);
    // Only the hanging work remains and it is marked as left, so the overlay goes without waiting
    // for it.
    next.finish();
    await next.done;
    expect(stack()).toEqual(["page", "other"]);
    hanging.finish();
    await hanging.done;
  } finally {
    vi.useRealTimers();
  }
});
