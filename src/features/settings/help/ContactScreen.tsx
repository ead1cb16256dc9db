import type { ReactNode } from "react";
import { formatPhoneNumber } from "../../../core/formats/phoneNumber.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { RowInfoItem } from "../../../widgets/RowInfoItem.tsx";
import { openHotline, sendMail } from "../../../widgets/support.ts";
import { useConfig } from "./useConfig.ts";

interface Props {
  readonly title: string;
  readonly value: string;
  readonly onTap: () => Promise<void>;
}

/** A way to reach the support, which a tap takes as soon as it is known. */
function Way({ title, value, onTap }: Props): ReactNode {
  return (
    <div className="border-b border-divider">
      <RowInfoItem
        title={title}
        value={value}
        valueStyle="text-headline-medium text-primary"
        showArrow={false}
        {...(value && { onTap: () => void onTap() })}
      />
    </div>
  );
}

/** How to call or write to the support. */
export default function ContactScreen(): ReactNode {
  const config = useConfig();
  return (
    <>
      <MAppBar title={t("help.connected")} />
      <div className="grow overflow-y-auto px-4 pt-4">
        <Way title={t("help.hotline")} value={formatPhoneNumber(config?.hotline)} onTap={openHotline} />
        <Way title={t("user-settings.email")} value={config?.email ?? ""} onTap={sendMail} />
        <p className="mt-4 text-14 text-grey">{t("help.text-connected")}</p>
      </div>
    </>
  );
}
