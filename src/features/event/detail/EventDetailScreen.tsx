import { useEffect, type ReactNode } from "react";
import { settings } from "../../../core/settings.ts";
import { useRecord } from "../../../core/state/Records.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { MAppBar } from "../../../widgets/bars/MAppBar.tsx";
import { OverlayAppBar, OverlayGround } from "../../../widgets/bars/OverlayAppBar.tsx";
import { InlineLink } from "../../../widgets/buttons/InlineLink.tsx";
import { handleTapLink } from "../../../widgets/handleTapLink.ts";
import { RefreshArea } from "../../../widgets/lists/RefreshArea.tsx";
import { ErrorScreenContainer } from "../../../widgets/pages/ErrorScreenContainer.tsx";
import { MissingContent } from "../../../widgets/pages/LoadedContent.tsx";
import { LoadingIndicator } from "../../../widgets/pages/LoadingIndicator.tsx";
import { refreshPage } from "../../../widgets/pages/refreshPage.ts";
import { useLeaveDeleted } from "../../../widgets/pages/useLeaveDeleted.ts";
import { TellingPicture } from "../../../widgets/pictures/TellingPicture.tsx";
import { ExpandableText } from "../../../widgets/texts/ExpandableText.tsx";
import { Name } from "../../../widgets/texts/Name.tsx";
import { SectionHeading } from "../../../widgets/texts/SectionHeading.tsx";
import { useBlocked } from "../../profile/follows.ts";
import { useAsNow } from "../../profile/useAsNow.ts";
import { openUserPage } from "../../userPage/routes.ts";
import { CategoryChip } from "../cards/CategoryChip.tsx";
import { EventButton } from "../cards/EventButton.tsx";
import { EventTime } from "../cards/EventTime.tsx";
import { ShareEventButton } from "../cards/ShareEventButton.tsx";
import { events } from "../events.ts";
import type { EventList } from "../lists/EventList.ts";
import type { EventModel } from "../records.ts";
import { EventComments } from "./EventComments.tsx";
import { EventDetailViewModel } from "./EventDetailViewModel.ts";
import { EventInfo } from "./EventInfo.tsx";
import { RelatedEvents } from "./RelatedEvents.tsx";

function Owner({ owner: sent }: Pick<EventModel, "owner">): ReactNode {
  const owner = useAsNow(sent);
  if (!owner?.fullname) return null;
  const { id, fullname, verified } = owner;
  return (
    <p className="text-body mt-1 text-14">
      {t("event.event-owner")}{" "}
      <InlineLink
        href={`${settings.web_url}/user/${encodeURIComponent(id)}`}
        onTap={() => void openUserPage({ userId: id })}
        className="font-semibold text-primary"
      >
        <Name verified={verified}>{fullname}</Name>
      </InlineLink>
    </p>
  );
}

interface ContentProps {
  readonly event: EventModel;
  readonly related: EventList;
  /** Stands for what lists leave out, until the event's own answer has told it. */
  readonly missing: ReactNode;
}

function Content({ event, related, missing }: ContentProps): ReactNode {
  return (
    <div className="pb-safe">
      <OverlayGround />
      <div className="relative z-2">
        <TellingPicture photo={event.photo} width={390} height={262} className="h-65.5 w-full" />
        <CategoryChip category={event.category} place="bottom-3 left-4" />
      </div>
      <div className="px-4 pt-4 pb-6">
        <div className="text-center">
          <h1 className="text-display-large text-18 wrap-anywhere">“{event.name}”</h1>
          <EventTime event={event} />
          <Owner owner={event.owner} />
        </div>
        <div className="mt-4 grid auto-cols-fr grid-flow-col gap-3 *:min-h-10 *:justify-center">
          <EventButton event={event} editLook="strong" />
          {/* It has its place from the start, also where a list has left out the address. */}
          {missing ? <span /> : <ShareEventButton event={event} />}
        </div>
        {missing ?? (
          <>
            <EventInfo event={event} />
            {event.content && (
              <section>
                <SectionHeading title={t("event.detail")} />
                <ExpandableText
                  text={event.content}
                  collapsedMaxLines={5}
                  onTapLink={(link) => void handleTapLink(link)}
                />
              </section>
            )}
            <RelatedEvents to={event.id} list={related} />
            <EventComments event={event} />
          </>
        )}
      </div>
    </div>
  );
}

/** One event, with everything that is known of it. */
export default function EventDetailScreen({ eventId }: { readonly eventId: string }): ReactNode {
  const model = useOwnViewModel(() => new EventDetailViewModel(eventId));
  const { value, failure } = useViewState(model.event, (state) => state);
  const event = useRecord(events, value);
  const isBlocked = useBlocked(event?.owner?.id ?? undefined);
  useEffect(() => void model.event.load(), [model]);
  // Its owner may give it another category.
  const categoryId = event?.category?.id ?? undefined;
  const isWhole = events.isWhole(eventId);
  const isCategoryKnown = isWhole || categoryId !== undefined;
  useEffect(() => {
    if (isCategoryKnown) void model.loadRelated(categoryId);
  }, [model, isCategoryKnown, categoryId]);
  const refresh = () => Promise.all([model.event.load(), isCategoryKnown && model.loadRelated(categoryId)]);

  useLeaveDeleted(value !== undefined && event === undefined);

  return (
    <ErrorScreenContainer
      failure={failure}
      hasContent={event !== undefined}
      isGone={isBlocked}
      onReload={() => void refresh()}
    >
      {event ? (
        <div className="relative flex min-h-0 grow flex-col">
          <div className="absolute top-0 left-0 z-1">
            <OverlayAppBar />
          </div>
          <RefreshArea
            onRefresh={() => refreshPage(refresh, model.event)}
            className="isolate grow [--ring-inset:env(safe-area-inset-top)]"
          >
            <Content
              event={event}
              related={model.related}
              missing={
                isWhole ? undefined : (
                  <div className="mt-10 flex">
                    <MissingContent failure={failure} onRetry={() => void refresh()} />
                  </div>
                )
              }
            />
          </RefreshArea>
        </div>
      ) : (
        <>
          <MAppBar />
          <LoadingIndicator />
        </>
      )}
    </ErrorScreenContainer>
  );
}
