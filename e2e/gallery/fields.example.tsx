import { useState, type ReactNode } from "react";
import IconLock from "~icons/tabler/lock";
import IconMail from "~icons/tabler/mail";
import { MoneyField } from "../../src/widgets/fields/MoneyField.tsx";
import { MTextFormField } from "../../src/widgets/fields/MTextFormField.tsx";
import { withoutSpaces } from "../../src/widgets/fields/useTypedText.ts";

export default function Fields(): ReactNode {
  const [email, setEmail] = useState<string>();
  const [password, setPassword] = useState<string>();
  const [money, setMoney] = useState<number | undefined>(0);
  const [story, setStory] = useState<string>();
  const [submitted, setSubmitted] = useState<string>();
  return (
    <div className="flex flex-col gap-4 overflow-auto p-4">
      <MTextFormField
        labelText="Email"
        showRequired
        hintText="Nhập email của bạn"
        prefixIcon={<IconMail className="size-5 text-grey-light" />}
        keyboardType="email"
        textInputAction="next"
        value={email}
        onChanged={setEmail}
        errorText={email === "" ? "Bạn chưa nhập email" : undefined}
      />
      <MTextFormField
        labelText="Mật khẩu"
        hintText="Ít nhất 8 ký tự"
        prefixIcon={<IconLock className="size-5 text-grey-light" />}
        obscureText
        maxLength={30}
        inputFormatters={[withoutSpaces]}
        textInputAction="done"
        value={password}
        onChanged={setPassword}
        onFieldSubmitted={setSubmitted}
      />
      <MoneyField labelText="Số tiền" value={money} onChanged={setMoney} />
      <MTextFormField
        labelText="Câu chuyện"
        hintText="Kể câu chuyện của bạn"
        minLines={2}
        maxLines={4}
        maxLength={200}
        value={story}
        onChanged={setStory}
      />
      <MTextFormField labelText="Không sửa được" enabled={false} value="Hà Nội" errorText="Sai" />
      <MTextFormField
        labelText="Không có khung"
        decoration=""
        contentPadding="p-0"
        value={story}
        onChanged={setStory}
      />
      <output>Đã gửi: {submitted}</output>
    </div>
  );
}
