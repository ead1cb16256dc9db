import { commentsOf, someone, type Comment, type Thing } from "./comments.ts";

/** Puts so many comments under something, in the place of its own; the one in the middle has so many replies. */
export function fillComments(thing: Thing, count: number, repliesCount = 0): Comment[] {
  const make = (id: string, number: number, replies: Comment[] = []): Comment => ({
    id,
    authorId: someone(number),
    created: Date.now() - number * 60_000,
    text: `Lời thứ ${number}`,
    photo: null,
    replies,
  });
  const several = (length: number, name: string, of: (at: number) => Comment[] = () => []) =>
    Array.from({ length }, (_, at) => make(`${name}-${at}`, at, of(at)));
  const name = `${thing.id}-comment`;
  const middle = count / 2;
  const comments = commentsOf(thing);
  comments.splice(
    0,
    comments.length,
    ...several(count, name, (at) => (at === middle ? several(repliesCount, `${name}-${middle}`) : [])),
  );
  return comments;
}
