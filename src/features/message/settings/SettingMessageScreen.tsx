import { useEffect, useState, type ReactNode } from "react";
import IconBlock from "~icons/tabler/ban";
import IconBell from "~icons/tabler/bell";
import IconMore from "~icons/tabler/chevron-right";
import IconReport from "~icons/tabler/flag";
import IconTrash from "~icons/tabler/trash";
import IconUser from "~icons/tabler/user";
import { navigator, useRoute } from "../../../core/navigation/navigator.ts";
import type { UserSimple } from "../../../core/records/users.ts";
import { lookAgain } from "../../../core/state/lookAgain.ts";
import { useRecord } from "../../../core/state/Records.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { attempt } from "../../../widgets/dialogs/attempt.ts";
import { ask } from "../../../widgets/dialogs/dialogs.tsx";
import { whileLoading } from "../../../widgets/dialogs/loading.tsx";
import { showToastSuccessMessage } from "../../../widgets/dialogs/messages.tsx";
import { MSwitchListTile } from "../../../widgets/fields/MSwitchListTile.tsx";
import { ImageAvatarMessage } from "../../../widgets/pictures/ImageAvatarMessage.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { blockUser } from "../../things/menu/blockUser.ts";
import { confirmBlock } from "../../things/menu/confirmations.tsx";
import { showMenuReportRoomChat } from "../../things/menu/reportMenus.tsx";
import { openUserPage, openAccountBlock } from "../../userPage/routes.ts";
import { deleteRooms, seenIn } from "../deleteRooms.ts";
import { openListMessage } from "../routes.ts";
import { useLeaveBlocked } from "../useLeaveBlocked.ts";
import { loadNotifySetting, notifySettings, onSwitchNotifyChange } from "./notifySettings.ts";

interface ItemProps {
  readonly icon: ReactNode;
  readonly text: string;
  readonly onTap: () => void;
  readonly showArrow?: boolean;
}

const ROW = "flex h-12 w-full items-center gap-3 px-4 text-left text-14 text-ink [&>svg]:size-5 [&>svg]:shrink-0";
/** The line above a row begins under its words. */
const LINE = "relative before:absolute before:top-0 before:right-0 before:left-12 before:h-px before:bg-divider";

function ItemMenu({ icon, text, onTap, showArrow = false }: ItemProps): ReactNode {
  return (
    <button type="button" onClick={onTap} className={`${ROW} active:bg-fill`}>
      {icon}
      <span className="min-w-0 grow truncate">{text}</span>
      {showArrow && <IconMore className="text-hint" />}
    </button>
  );
}

function NotifySwitch({ roomId }: { roomId: string }): ReactNode {
  const value = useRecord(notifySettings, { id: roomId, enableNotify: false, isKnown: false })!.enableNotify;
  const name = t("message.notify-message");
  return (
    <div className={`${ROW} ${LINE}`}>
      <IconBell />
      <span className="min-w-0 grow truncate">{name}</span>
      <span className="w-9">
        <MSwitchListTile name={name} value={value} onChanged={(isOn) => void onSwitchNotifyChange(roomId, isOn)} />
      </span>
    </div>
  );
}

interface Props {
  readonly user: UserSimple;
  readonly roomId: string;
}

/** What can be set for a conversation, and its end. */
export default function SettingMessageScreen({ user, roomId }: Props): ReactNode {
  const route = useRoute<true>();
  useEffect(() => {
    const load = () => void loadNotifySetting(roomId);
    load();
    return lookAgain.sub(load);
  }, [roomId]);
  useLeaveBlocked(user.id);
  /** What comes from now on shows on the page beneath. */
  const [seen] = useState(() => seenIn([roomId]));

  /** Closes all that lies above the list of conversations. False when there is none beneath. */
  const backToList = () => navigator.backTo(openListMessage.routeName);
  const block = async () => {
    if ((await confirmBlock(user.fullname ?? "")) && (await whileLoading(() => blockUser(user))))
      void openAccountBlock({ backToMainMenu: !backToList() });
  };
  const remove = async () => {
    const isSure = await ask({
      newStyle: true,
      title: t("message.setting-delete-message-confirm-title"),
      message: t("message.setting-delete-message-confirm-content"),
      okText: t("base.delete"),
      cancelText: t("base.cancel"),
    });
    if (!isSure) return;
    if (!(await attempt([deleteRooms, [roomId], seen], {}, t("message.setting-delete-list-message-failed")))) return;
    showToastSuccessMessage(t("message.setting-delete-list-message-success"));
    if (navigator.topPage !== route || !backToList()) route.close(true); // the conversation closes as well
  };

  const card = "mx-4 mt-4 shrink-0 overflow-hidden rounded-xl bg-white";
  return (
    <>
      <MAppBar title={t("message.message-setting")} />
      <div className="flex min-h-0 grow flex-col overflow-y-auto bg-fill pb-safe">
        <div className="flex shrink-0 flex-col items-center px-4 pt-6 pb-2 text-center">
          <ImageAvatarMessage photo={user.profilePhoto} size={108} padding={4} borderWidth={5} />
          <h2 className="mt-3 flex max-w-full">
            <Name lines={2} className="text-16 font-bold text-black">
              {user.fullname}
            </Name>
          </h2>
          {user.username && <p className="mt-1 max-w-full truncate text-13 text-grey">@{user.username}</p>}
        </div>
        <div className={card}>
          <ItemMenu
            icon={<IconUser />}
            text={t("message.view-user-page")}
            onTap={() => void openUserPage({ userId: user.id })}
            showArrow
          />
          <NotifySwitch roomId={roomId} />
        </div>
        <div className={`${card} mb-4`}>
          <ItemMenu icon={<IconBlock />} text={t("account-report.block-account")} onTap={() => void block()} />
          <div className={LINE}>
            <ItemMenu
              icon={<IconReport />}
              text={t("message.report-message-content")}
              onTap={() => void showMenuReportRoomChat(roomId)}
            />
          </div>
          <div className={LINE}>
            <ItemMenu icon={<IconTrash />} text={t("message.delete-message-content")} onTap={() => void remove()} />
          </div>
        </div>
      </div>
    </>
  );
}
