import { expect, test } from "vitest";
import { ChangePasswordForm } from "./ChangePasswordForm.tsx";

const KNOWN = "Mật khẩu mới phải khác mật khẩu cũ và khác email của bạn";
const UNLIKE = "Mật khẩu nhập lại chưa khớp";

test.each([
  [undefined, "banlang2024", "banlang2024", { oldPassword: "Bạn chưa nhập mật khẩu hiện tại" }],
  ["matkhau123", "", "", { newPassword: "Bạn chưa nhập mật khẩu mới" }],
  ["matkhau123", "banlang2024", undefined, { repeated: UNLIKE }],
  ["matkhau123", "matkhau123", "khac", { newPassword: KNOWN }],
  ["matkhau123", "LAN@example.com", "khac", { newPassword: KNOWN }],
  ["matkhau123", "Lan", "Lan", { newPassword: KNOWN }],
  ["matkhau123", "ngan", "khac", { repeated: UNLIKE }],
  ["matkhau123", "banlang", "banlang", { newPassword: "Mật khẩu cần ít nhất 8 ký tự" }],
])("from %s to %s, repeated as %s: one error, the first", async (oldPassword, newPassword, repeated, errors) => {
  const form = new ChangePasswordForm("lan@Example.com");
  form.change({ ...(oldPassword && { oldPassword }), newPassword, ...(repeated && { repeated }) });
  await form.changePassword();
  expect(form.state.errors).toEqual(errors);
});
