import { useCallback, useEffect, useState, type ReactNode } from "react";
import emptyPicture from "../../../assets/images/empty/ic_message_detail_empty.svg";
import { navigator, useRoute } from "../../../core/navigation/navigator.ts";
import { useOwnViewModel, useViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { closeKeyboard } from "../../../widgets/fields/closeKeyboard.ts";
import { PagedRows } from "../../../widgets/lists/PagedRows.tsx";
import { RefreshArea } from "../../../widgets/lists/RefreshArea.tsx";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { ImageAvatarMessage } from "../../../widgets/pictures/ImageAvatarMessage.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { useGoesOnAfterLogin } from "../../account/afterLogin.ts";
import type { MessageDetail } from "../records.ts";
import { openDetailMessage, openSettingMessage, type Conversation } from "../routes.ts";
import { useLeaveBlocked } from "../useLeaveBlocked.ts";
import { ItemUploadingImageDetail } from "./bubbles/ItemUploadingImageDetail.tsx";
import { DetailMessageViewModel } from "./DetailMessageViewModel.ts";
import { marksOf } from "./marks.ts";
import { MessageBar } from "./MessageBar.tsx";
import { MessageRow } from "./MessageRow.tsx";
import { offersThanks } from "./offersThanks.ts";
import { outboxProvider } from "./Outbox.ts";
import { SeeNewest } from "./SeeNewest.tsx";
import { SendingTexts } from "./SendingTexts.tsx";

/** Whom the conversation is with. It leads to what can be set for it, once there is one. */
function Partner({ model }: { model: DetailMessageViewModel }): ReactNode {
  const { partner, roomId } = useViewState(model, (state) => state);
  const route = useRoute();
  const openSettings = async () => {
    if (partner && roomId && (await openSettingMessage<true>({ user: partner, roomId }))) route.close();
  };
  return (
    <button type="button" onClick={openSettings} className="flex min-h-10 w-full items-center gap-2 text-left">
      <ImageAvatarMessage photo={partner?.profilePhoto} size={32} padding={2} borderWidth={2} />
      <h1 className="min-w-0">
        <Name className="text-display-large text-14">{partner?.fullname}</Name>
      </h1>
    </button>
  );
}

/** What two people write to each other. */
export default function DetailMessageScreen(conversation: Conversation): ReactNode {
  const route = useRoute();
  const model = useOwnViewModel(() => new DetailMessageViewModel(conversation));
  const { userId, partner, suggestMessages } = useViewState(model, (state) => state);
  useLeaveBlocked(userId);
  const items = useViewState(model.list, (state) => state.items);
  const outbox = useViewModel(outboxProvider);
  const allSending = useViewState(outbox, (state) => state.sending);
  const sending = allSending.filter((each) => each.userId === userId && !each.arrived);
  const allUploading = useViewState(outbox, (state) => state.uploading);
  const uploading = allUploading.filter((each) => each.userId === userId);
  const isEmpty = items?.length === 0 && sending.length === 0 && uploading.length === 0;
  const isBlocked = isEmpty && partner?.blocked;
  const [hasFocus, setFocus] = useState(false);
  const [showsImageChooser, showImageChooser] = useState(false);
  useEffect(() => {
    void model.loadSuggestMessage();
    return model.listen(() => navigator.topPage === route && !document.hidden);
  }, [model, route]);

  useGoesOnAfterLogin(() => {
    if (userId === undefined) return undefined;
    const { text, photos } = outbox.begun(userId);
    return text || photos.length > 0 ? () => openDetailMessage({ userId }) : undefined;
  });

  const drawMessage = useCallback(
    (message: MessageDetail, index: number, messages: readonly MessageDetail[]) => (
      <MessageRow
        model={model}
        message={message}
        mark={marksOf(messages)[index]}
        showAvatar={messages[index + 1]?.user?.id !== message.user?.id}
      />
    ),
    [model],
  );
  const leaveField = () => {
    closeKeyboard();
    showImageChooser(false);
  };
  const offersSuggestions = hasFocus && items !== undefined && offersThanks(items, suggestMessages);
  return (
    <>
      <MAppBar titleWidget={<Partner model={model} />} titleSpacing={0} />
      {items && userId !== undefined && !isBlocked && (
        <MessageBar
          userId={userId}
          suggestMessages={offersSuggestions ? suggestMessages : []}
          onCloseSuggest={() => model.handleCloseSuggest()}
          onFocusChange={setFocus}
          showsImageChooser={showsImageChooser}
          onShowImageChooser={showImageChooser}
        />
      )}
      {/* The keyboard has its own key to go away. */}
      {/* oxlint-disable-next-line jsx-a11y/click-events-have-key-events, jsx-a11y/no-static-element-interactions */}
      <div onClick={leaveField} className="flex min-h-0 grow flex-col">
        <RefreshArea className="grow">
          {items && <div className="grow" />}
          <PagedRows
            list={model.list}
            itemSize={72}
            fromEnd
            empty={
              isEmpty && (
                <NoDataWidget
                  image={emptyPicture}
                  text={t(isBlocked ? "message.blocked" : "message.message-detail-empty")}
                />
              )
            }
          >
            {drawMessage}
          </PagedRows>
          {sending.length > 0 && <SendingTexts texts={sending} messages={items ?? []} />}
          {uploading.map((message) => (
            <ItemUploadingImageDetail key={message.id} message={message} />
          ))}
          <div className={`h-4 shrink-0 ${isEmpty ? "grow" : ""}`} />
          <SeeNewest model={model} />
        </RefreshArea>
      </div>
    </>
  );
}
