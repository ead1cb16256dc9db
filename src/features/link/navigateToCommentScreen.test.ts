import type { ReactElement } from "react";
import { expect, test } from "vitest";
import { navigator } from "../../core/navigation/navigator.ts";
import { unsentComments } from "../comment/unsentComments.ts";
import { navigateToCommentScreen } from "./navigateToCommentScreen.ts";

test("the last of several named things counts, and comments take the place of comments, but for unsent ones", () => {
  const opened = () => navigator.snapshot().map(({ element }) => (element as ReactElement).props);
  navigateToCommentScreen({ commentId: "c", postId: "" });
  expect(opened()).toEqual([]);
  navigateToCommentScreen({ commentId: "c", postId: "p", eventId: "e", ownerName: "Lan" });
  expect(opened()).toMatchObject([{ type: "EVENT", id: "e", isFromNotification: true, ownerName: "Lan" }]);
  navigateToCommentScreen({ commentId: "c", postId: "p", circumstanceId: "s", ownerName: "Lan" });
  expect(opened()).toEqual([{ type: "SITUATION", id: "s", currentCommentId: "c" }]);

  unsentComments.add({});
  navigateToCommentScreen({ commentId: "c", postId: "p" });
  expect(opened()).toMatchObject([{ id: "s" }, { id: "p" }]);
});
