import type { ReactNode, Ref } from "react";
import IconSearch from "~icons/tabler/search";
import { t } from "../../../core/texts.ts";
import { MDropdownField } from "../../../widgets/fields/MDropdownField.tsx";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";

interface Account {
  readonly id: string;
  readonly bankName: string;
  readonly accountNo: string;
  readonly accountName: string;
}

interface Props {
  /** The code's place in its form: `useField(form, "syntax")`. */
  readonly syntax: {
    readonly value: string | undefined;
    readonly onChanged: (syntax: string) => void;
    readonly errorText: string | undefined;
    readonly focusNode: Ref<HTMLElement>;
  };
  readonly canChangeSyntax?: boolean;
  readonly accounts: readonly Account[];
  readonly accountId: string | undefined;
  /** Without it the account stays what it is. */
  readonly onAccountChanged?: (accountId: string) => void;
}

/** Where a campaign's money goes, and how its transfers are told from others. */
export function AccountFields({
  syntax,
  canChangeSyntax = true,
  accounts,
  accountId,
  onAccountChanged,
}: Props): ReactNode {
  const account = accounts.find(({ id }) => id === accountId);
  return (
    <>
      <h2 className="text-display-large">{t("donation.syntax")}</h2>
      <p className="text-14 text-grey">
        {t("donation.syntax-description")} {canChangeSyntax && t("donation.syntax-optional")}
      </p>
      <MTextFormField
        {...syntax}
        name={t("donation.syntax")}
        hintText={t("donation.syntax-hint")}
        maxLength={20}
        textCapitalization="characters"
        textInputAction="done"
        enabled={canChangeSyntax}
      />
      <h2 className="text-display-large mt-2">{t("donation.receive-account")}</h2>
      <p className="text-14 text-grey">
        {t("donation.donation-bank-account-hint")} <span className="font-semibold text-ink">{t("user-menu.help")}</span>
        .
      </p>
      <MDropdownField
        labelText={t("base.bank")}
        hintText={t("base.bank")}
        prefixImage={<IconSearch className="size-5 shrink-0 text-grey" />}
        items={accounts.map(({ id, bankName }) => ({ value: id, label: bankName }))}
        value={account?.id}
        onChanged={(id) => onAccountChanged?.(id)}
        enabled={onAccountChanged !== undefined}
      />
      <MTextFormField labelText={t("base.account-no")} value={account?.accountNo} enabled={false} />
      <MTextFormField labelText={t("base.account-name")} value={account?.accountName} enabled={false} />
    </>
  );
}
