import { useState, type ReactNode } from "react";
import { CountdownOtp } from "../../src/features/account/steps/CountdownOtp.tsx";
import { OTPTextFormField } from "../../src/features/account/steps/OTPTextFormField.tsx";

export default function Otp(): ReactNode {
  const [code, setCode] = useState<string>();
  const [completed, setCompleted] = useState(0);
  const [asked, setAsked] = useState(0);
  return (
    <div className="flex flex-col gap-4 p-6">
      <OTPTextFormField
        value={code}
        onChanged={setCode}
        errorText={code === "" ? "Bạn chưa nhập mã" : undefined}
        onFieldSubmitted={() => {}}
        onCompleted={() => setCompleted((times) => times + 1)}
      />
      <CountdownOtp key={asked} seconds={60} onResend={() => setAsked(asked + 1)} />
      <button onClick={() => setCode(undefined)}>Xóa mã</button>
      <output>
        {code}: {completed}
      </output>
    </div>
  );
}
