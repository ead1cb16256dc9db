import type { ComponentProps, ReactNode } from "react";
import IconLock from "~icons/tabler/lock";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { withoutSpaces } from "../../../widgets/fields/useTypedText.ts";

type Props = Omit<ComponentProps<typeof MTextFormField>, "textInputAction">;

/** Where a password is typed, hidden unless the user wants to see it. The last field of a page also submits it. */
export function PasswordField(field: Props): ReactNode {
  return (
    <MTextFormField
      prefixIcon={<IconLock className="size-5 text-grey-light" />}
      obscureText
      textInputAction={field.onFieldSubmitted ? "done" : "next"}
      maxLength={30}
      inputFormatters={[withoutSpaces]}
      {...field}
    />
  );
}
