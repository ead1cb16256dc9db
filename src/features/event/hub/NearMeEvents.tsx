import { useEffect, type ReactNode } from "react";
import nearMePicture from "../../../assets/images/empty/ic_no_nearme_event.svg";
import type { Position } from "../../../core/records/Position.ts";
import { Loaded } from "../../../core/state/Loaded.ts";
import { useOwnViewModel, useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import { openAppSettings } from "../../../platform/appSettings.ts";
import { whenBack } from "../../../platform/lifecycle.ts";
import { myPosition, requestLocationPermission } from "../../../platform/position/position.ts";
import { provinceAt } from "../../../platform/position/province.ts";
import { PrimaryButton } from "../../../widgets/buttons/PrimaryButton.tsx";
import { LoadingIndicator } from "../../../widgets/pages/LoadingIndicator.tsx";
import { NoDataWidget } from "../../../widgets/pages/NoDataWidget.tsx";
import { SearchedEvents } from "../lists/SearchedEvents.tsx";

/** Where the user is, or why that isn't known. */
type Here = (Position & { readonly provinceName: string }) | "refused" | "off" | "lost";

async function findHere(): Promise<Here> {
  const permission = await requestLocationPermission();
  if (permission === "off") return "off";
  if (permission !== "granted") return "refused";
  const position = await myPosition();
  return position ? { ...position, provinceName: await provinceAt(position) } : "lost";
}

interface MissingProps {
  readonly lines: readonly string[];
  readonly button: string;
  readonly onTap: () => void;
}

function MissingPosition({ lines, button, onTap }: MissingProps): ReactNode {
  return (
    <NoDataWidget image={nearMePicture} text={lines.join("\n")}>
      <div className="mt-8 w-35">
        <PrimaryButton text={button} onPressed={onTap} color="bg-linear-to-r from-primary-start to-primary" />
      </div>
    </NoDataWidget>
  );
}

/** The events around the user, nearest first. */
export function NearMeEvents({ keyword }: { readonly keyword: string | undefined }): ReactNode {
  const model = useOwnViewModel(() => new Loaded(findHere));
  const { value, failure, loading } = useViewState(model, (state) => state);
  const here = failure === undefined ? value : "lost";
  useEffect(() => void model.load(), [model]);

  const changeSettings = async () => {
    const stop = whenBack(() => {
      stop();
      void model.load();
    });
    if (await openAppSettings()) return;
    stop();
    void model.load();
  };

  if (!here || (loading && typeof here === "string")) return <LoadingIndicator />;
  if (here === "refused")
    return (
      <MissingPosition
        lines={[t("event.no-location-permission"), t("event.allow-location-hint")]}
        button={t("event.allow-location")}
        onTap={() => void changeSettings()}
      />
    );
  if (here === "off")
    return (
      <MissingPosition
        lines={[t("event.location-off"), t("event.turn-on-location-hint")]}
        button={t("event.turn-on-location")}
        onTap={() => void changeSettings()}
      />
    );
  if (here === "lost")
    return (
      <MissingPosition
        lines={[t("event.position-not-found"), t("event.position-not-found-hint")]}
        button={t("base.retry")}
        onTap={() => void model.load()}
      />
    );
  return (
    <SearchedEvents
      search={{ status: 0, near: here }}
      keyword={keyword}
      empty={<NoDataWidget image={nearMePicture} text={t("event.near-me-event-empty")} />}
    />
  );
}
