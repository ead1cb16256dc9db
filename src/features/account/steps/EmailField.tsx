import type { ComponentProps, ReactNode } from "react";
import IconMail from "~icons/tabler/mail";
import { t } from "../../../core/texts.ts";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";

type Props = Omit<ComponentProps<typeof MTextFormField>, "textInputAction">;

/** Where the address of an account is typed. The last field of a page also submits it. */
export function EmailField(field: Props): ReactNode {
  return (
    <MTextFormField
      hintText={t("login.email-hint")}
      prefixIcon={<IconMail className="size-5 text-grey-light" />}
      keyboardType="email"
      textInputAction={field.onFieldSubmitted ? "done" : "next"}
      maxLength={100}
      {...field}
    />
  );
}
