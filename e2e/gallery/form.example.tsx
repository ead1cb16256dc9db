import { useState, type ReactNode } from "react";
import { navigator, useMayLeave, useRoute } from "../../src/core/navigation/navigator.ts";
import { Form, useField } from "../../src/core/state/Form.ts";
import { useOwnViewModel } from "../../src/core/state/ViewModel.ts";
import { MAppBar } from "../../src/widgets/bars/MAppBar.tsx";
import { PrimaryButton } from "../../src/widgets/buttons/PrimaryButton.tsx";
import { askToLeave } from "../../src/widgets/dialogs/askToLeave.tsx";
import { whileLoading } from "../../src/widgets/dialogs/loading.tsx";
import { MTextFormField } from "../../src/widgets/fields/MTextFormField.tsx";
import { withoutSpaces } from "../../src/widgets/fields/useTypedText.ts";

interface Account {
  email: string;
  password: string;
}

/** Addresses that are refused, and after how many milliseconds. */
const REFUSED: Readonly<Record<string, number>> = { "lan@example.vn": 200, "lau@example.vn": 4000 };

function RegisterPage(): ReactNode {
  const route = useRoute();
  const [sent, setSent] = useState(0);
  const form = useOwnViewModel(
    () =>
      new Form<Account>({
        checks: ({ email, password = "" }) => [
          ["email", !email, "Bạn chưa nhập email"],
          ["password", password.length < 8, "Mật khẩu cần ít nhất 8 ký tự"],
        ],
      }),
  );
  useMayLeave(() => !form.isChanged || askToLeave());

  const register = () =>
    form.submit(async ({ email }) => {
      setSent((times) => times + 1);
      const refusedAfter = REFUSED[email];
      await whileLoading(() => new Promise((resolve) => setTimeout(resolve, refusedAfter ?? 200)));
      if (refusedAfter) form.refuse("email", "Email này đã được dùng");
      else route.close();
    });

  return (
    <>
      <MAppBar title="Đăng ký" />
      <div className="flex flex-col gap-4 overflow-auto p-4">
        <MTextFormField {...useField(form, "email")} labelText="Email" textInputAction="next" />
        <MTextFormField
          {...useField(form, "password")}
          labelText="Mật khẩu"
          obscureText
          inputFormatters={[withoutSpaces]}
          textInputAction="done"
          onFieldSubmitted={register}
        />
        <PrimaryButton text="Tiếp tục" onPressed={register} />
        <output>Đã gửi {sent} lần</output>
      </div>
    </>
  );
}

export default function Example(): ReactNode {
  return <button onClick={() => navigator.open(<RegisterPage />, { name: "/register" })}>Mở</button>;
}
