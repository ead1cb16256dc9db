import { expect, test } from "vitest";
import { navigator } from "../../core/navigation/navigator.ts";
import { UserSimple } from "../../core/records/users.ts";
import { showBlocked } from "../profile/follows.ts";
import { openFoundAccount } from "./openFoundAccount.ts";

test("somebody who was found has a page again once they are unblocked", () => {
  const found = UserSimple.read({ id: "7", fullname: "Lan", username: "lan", blocked: true });
  const opened = () => {
    openFoundAccount(found);
    const name = navigator.top?.name;
    navigator.top?.close();
    return name;
  };
  expect(opened()).toBe("/blocked_account");
  showBlocked("7", false);
  expect(opened()).toBe("/user_page");
});
