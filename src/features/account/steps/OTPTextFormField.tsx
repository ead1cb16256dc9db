import { useEffect, useEffectEvent, type ReactNode, type Ref } from "react";
import IconKey from "~icons/tabler/key";
import { t } from "../../../core/texts.ts";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { digitsOnly } from "../../../widgets/fields/useTypedText.ts";

export const OTP_LENGTH = 6;

/** Lets the last digit be seen before the page goes on. */
const COMPLETED_AFTER = 200;

interface Props {
  readonly value: string | undefined;
  readonly errorText?: string | undefined;
  readonly onChanged: (code: string) => void;
  readonly onFieldSubmitted: () => void;
  /** Once each time the code becomes complete. The keyboard's key and a button may have sent it by then. */
  readonly onCompleted?: () => void;
  readonly focusNode?: Ref<HTMLElement>;
}

/** Where a one-time code is typed or pasted, or filled in by the phone. */
export function OTPTextFormField({ value = "", errorText, onCompleted, ...field }: Props): ReactNode {
  const complete = useEffectEvent(() => onCompleted?.());
  useEffect(() => {
    if (value.length < OTP_LENGTH) return undefined;
    const timer = setTimeout(() => complete(), COMPLETED_AFTER);
    return () => clearTimeout(timer);
  }, [value]);

  return (
    // The digits spread over the width of the field. Its label takes no room, but leaves some below.
    <div className="@container -mt-2">
      <MTextFormField
        {...field}
        value={value}
        errorText={errorText}
        widgetLabelText={<span className="sr-only">{t("register.otp")}</span>}
        hintText={"●".repeat(OTP_LENGTH)}
        prefixIcon={<IconKey className="size-5 text-grey-light" />}
        autofocus
        keyboardType="numeric"
        textInputAction="done"
        autoComplete="one-time-code"
        inputFormatters={[digitsOnly]}
        maxLength={OTP_LENGTH}
        decoration={`rounded-lg border ${errorText === undefined ? "border-divider bg-fill" : "border-primary bg-error-fill"}`}
        textInputStyle="tracking-[calc((100cqw-185px)/6)] text-16 leading-[1.2] font-bold! text-ink placeholder:text-10"
      />
    </div>
  );
}
