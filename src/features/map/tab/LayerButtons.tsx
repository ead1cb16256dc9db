import { useRef, type ComponentType, type ReactNode } from "react";
import IconOpen from "~icons/tabler/chevron-down";
import IconCampaigns from "~icons/tabler/heart-handshake";
import IconSituations from "~icons/tabler/home-heart";
import IconUrgent from "~icons/tabler/urgent";
import IconClose from "~icons/tabler/x";
import { useViewState } from "../../../core/state/ViewModel.ts";
import { t } from "../../../core/texts.ts";
import type { MapType } from "../enumerations.ts";
import type { SituationMapViewModel } from "./SituationMapViewModel.ts";

interface Layer {
  readonly type: MapType;
  readonly title: string;
  readonly Icon: ComponentType<{ className: string }>;
}

const LAYERS: readonly Layer[] = [
  { type: "DONATE_TARGET", title: "map.layer-campaigns", Icon: IconCampaigns },
  { type: "CIRCUMSTANCE", title: "map.layer-situations", Icon: IconSituations },
];

const BUTTON = "pointer-events-auto flex h-10 items-center gap-2 rounded-full px-3 text-13 font-medium shadow-md";

/** What the map shows: campaigns or people in need, or only what is urgent. */
export function LayerButtons({ model }: { model: SituationMapViewModel }): ReactNode {
  const { typeMap, isSelectUrgent, isSwitchType } = useViewState(model, (state) => state);
  const opener = useRef<HTMLButtonElement>(null);
  const choose = (type: MapType) => {
    opener.current!.focus(); // what was chosen from goes
    model.onSelectedTypeMap(type);
  };
  return (
    <div className="flex flex-col items-end gap-2">
      {typeMap === "DONATE_TARGET" && (
        <button
          type="button"
          aria-pressed={isSelectUrgent}
          onClick={() => model.onSelectUrgent()}
          className={`${BUTTON} ${isSelectUrgent ? "bg-splash-bottom text-white" : "bg-peach text-required"}`}
        >
          <IconUrgent className="size-5" />
          {t("map.relief")}
        </button>
      )}
      {!isSelectUrgent && (
        <button
          ref={opener}
          type="button"
          aria-label={t("map.layer")}
          aria-expanded={isSwitchType}
          onClick={() => model.onSwitchTypeMap()}
          className="pointer-events-auto flex size-10 items-center justify-center rounded-full bg-white text-ink shadow-md"
        >
          {isSwitchType ? <IconClose className="size-5" /> : <IconOpen className="size-5" />}
        </button>
      )}
      {!isSelectUrgent &&
        isSwitchType &&
        LAYERS.map(({ type, title, Icon }) => (
          <button
            key={type}
            type="button"
            aria-pressed={type === typeMap}
            onClick={() => choose(type)}
            className={`${BUTTON} ${type === typeMap ? "bg-peach text-primary" : "bg-white text-ink"}`}
          >
            <Icon className="size-5" />
            {t(title)}
          </button>
        ))}
    </div>
  );
}
