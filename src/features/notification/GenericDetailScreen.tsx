import DOMPurify from "dompurify";
import { useEffect, useMemo, type MouseEvent, type ReactNode } from "react";
import { Loaded } from "../../core/state/Loaded.ts";
import { useOwnViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { openOutside } from "../../platform/openOutside.ts";
import { MAppBar } from "../../widgets/bars/MAppBar.tsx";
import { handleTapLink } from "../../widgets/handleTapLink.ts";
import { ErrorContent } from "../../widgets/pages/ErrorScreen.tsx";
import { errorScreenType } from "../../widgets/pages/errorScreenType.ts";
import { LoadingIndicator } from "../../widgets/pages/LoadingIndicator.tsx";
import { NotificationListClient } from "./NotificationListClient.ts";

/** Nothing in it can run, send anything or lie over the app. */
const clean = (html: string) =>
  DOMPurify.sanitize(html, {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ["style", "form"],
    FORBID_ATTR: ["style", "class", "id"],
  });

function openLink(event: MouseEvent): void {
  const link = (event.target as Element).closest("a");
  if (!link) return;
  event.preventDefault();
  const address = link.getAttribute("href") ?? "";
  // An operator also writes whom to call.
  void (/^(tel|mailto):/i.test(address) ? openOutside(address) : handleTapLink(address));
}

const HTML =
  "text-body mt-3 text-14 wrap-anywhere [&_:is(p,ul,ol,h1,h2,h3,table)]:mb-3 [&_:is(ul,ol)]:pl-5 [&_a]:text-link [&_a]:underline [&_h1]:text-16 [&_h1]:font-bold [&_h2]:text-16 [&_h2]:font-bold [&_h3]:font-bold [&_img]:h-auto [&_img]:max-w-full [&_ol]:list-decimal [&_ul]:list-disc";

/** Foreign HTML, whose links open like any other. */
function Content({ html }: { html: string }): ReactNode {
  const inner = useMemo(() => ({ __html: clean(html) }), [html]);
  return (
    // Only its links react, which have their own keys.
    // oxlint-disable-next-line jsx-a11y/click-events-have-key-events, jsx-a11y/no-static-element-interactions
    <div onClick={openLink} dangerouslySetInnerHTML={inner} className={HTML} />
  );
}

/** A message of the operator. */
export default function GenericDetailScreen({ id }: { id: string }): ReactNode {
  const model = useOwnViewModel(() => new Loaded(() => NotificationListClient.getGeneric(id)));
  useEffect(() => void model.load(), [model]);
  const { value, failure, loading } = useViewState(model, (state) => state);
  return (
    <>
      <MAppBar title={t("notification.title-detail")} />
      <div className="min-h-0 grow overflow-y-auto px-4.5 pb-safe">
        {value ? (
          <>
            <p className="text-14 leading-[1.4] font-bold wrap-anywhere">{value.message}</p>
            {value.content && <Content html={value.content} />}
          </>
        ) : failure !== undefined && !loading ? (
          <ErrorContent type={errorScreenType(failure) ?? "SERVER_ERROR"} onReload={() => void model.load()} />
        ) : (
          <LoadingIndicator />
        )}
      </div>
    </>
  );
}
