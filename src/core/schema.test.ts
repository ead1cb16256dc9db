import { expect, test, vi } from "vitest";
import * as s from "./schema.ts";

const Person = s.object({ name: s.string, age: s.nullish(s.int), friends: s.orElse(s.listOf(s.string), []) });

test("a record keeps what it names, and goes back as it came", () => {
  const sent = { name: "Lan", age: null, friends: ["Minh"], later: "a new field" };
  const read = Person.read(sent);
  expect(read).toEqual({ name: "Lan", age: null, friends: ["Minh"] });
  expect(Person.write(read)).toEqual({ name: "Lan", age: null, friends: ["Minh"] });
  expect(Person.read({ name: "Lan" })).toEqual({ name: "Lan", friends: [] });
  expect(Object.keys(Person.read({ name: "Lan" }))).toEqual(["name", "friends"]);
});

test.each([
  [{ people: [{ name: "Lan" }, { name: 5 }] }, "people.1.name is no string"],
  [{ people: [{ name: "Lan", age: 1.5 }] }, "people.0.age is no whole number"],
  [{ people: { name: "Lan" } }, "people is no array"],
  [{}, "people is no array"],
  [[], "the value is no object"],
  [null, "the value is no object"],
])("%j is refused, and the error names the place", (value, message) => {
  expect(() => s.object({ people: s.array(Person) }).read(value)).toThrow(message);
});

test("one broken item leaves a list, the others stay", () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  expect(
    s
      .listOf(Person)
      .read([{ name: "Lan" }, { age: 3 }, 7, { name: "Minh" }])
      .map(({ name }) => name),
  ).toEqual(["Lan", "Minh"]);
  expect(() => s.listOf(Person).read("none")).toThrow("is no array");
});

test("records hold others of their own kind", () => {
  interface Comment {
    readonly text: string;
    readonly replies?: Comment[] | null | undefined;
  }
  const Comment: s.Schema<Comment> = s.extend(s.object({ text: s.string }), {
    replies: s.nullish(s.array(s.lazy(() => Comment))),
  });
  const thread = { text: "a", replies: [{ text: "b", replies: [{ text: "c" }] }] };
  expect(Comment.write(Comment.read(thread))).toEqual(thread);
  expect(() => Comment.read({ text: "a", replies: [{ text: "b", replies: [{}] }] })).toThrow(
    "replies.0.replies.0.text is no string",
  );
});
