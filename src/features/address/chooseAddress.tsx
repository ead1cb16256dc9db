import { useState, type ReactNode } from "react";
import IconCheck from "~icons/tabler/check";
import noAddress from "../../assets/images/empty/empty_list_address.svg";
import { matchesSearch } from "../../core/formats/search.ts";
import { navigator, useRoute } from "../../core/navigation/navigator.ts";
import { useOwnViewModel, useViewState } from "../../core/state/ViewModel.ts";
import { t } from "../../core/texts.ts";
import { CloseButton } from "../../widgets/bars/CloseButton.tsx";
import { PrimaryButton } from "../../widgets/buttons/PrimaryButton.tsx";
import { MTextFormField } from "../../widgets/fields/MTextFormField.tsx";
import { SearchField } from "../../widgets/fields/SearchField.tsx";
import { useIsKeyboardOpen } from "../../widgets/fields/useIsKeyboardOpen.ts";
import { HeardEmpty } from "../../widgets/lists/HeardEmpty.tsx";
import { LoadedContent } from "../../widgets/pages/LoadedContent.tsx";
import { Sheet } from "../../widgets/sheets/Sheet.tsx";
import { SheetHead } from "../../widgets/sheets/SheetHead.tsx";
import { actionSearchHint, actionSearchTitle } from "./enumerations.ts";
import { areaText, type ChooseAddressArgument } from "./records.ts";
import { LEVELS, SelectAddressViewModel } from "./SelectAddressViewModel.ts";

interface Props {
  readonly title: string;
  /** Stands in the place of the address until something is chosen. */
  readonly hint: string;
  /** Stands above the address. */
  readonly label?: string;
  /** What is chosen already. */
  readonly argument?: ChooseAddressArgument | undefined;
}

function ChooseWidgetBottomSheetWidget({ title, hint, label, argument }: Props): ReactNode {
  const route = useRoute<ChooseAddressArgument>();
  const model = useOwnViewModel(() => new SelectAddressViewModel(argument));
  const { chosen, lists, actionSearch, isMissing } = useViewState(model, (state) => state);
  const [text, setText] = useState("");
  const [city, district, ward] = chosen;
  const level = LEVELS.indexOf(actionSearch);
  const isTyping = useIsKeyboardOpen(); // which leaves room for the list alone

  /** What was typed looked for something of the level that showed. */
  const goOn = (change: () => void) => {
    setText("");
    change();
  };
  const save = () => {
    const address = model.takeAddress();
    if (address) route.close(address);
  };

  return (
    <Sheet name={title} className="h-[max(75dvh,560px)] gap-4 px-4 pt-3.5 pb-4">
      <SheetHead title={title} right={<CloseButton onTap={() => route.close()} />} />
      <div className="shrink-0" hidden={isTyping}>
        <MTextFormField
          readOnly
          value={areaText({ city, district, ward })}
          labelText={label}
          hintText={hint}
          errorText={isMissing ? t("donation.error-not-null") : undefined}
          maxLines={2}
          minLines={1}
        />
      </div>
      <div className="flex min-h-0 grow flex-col overflow-y-auto rounded-lg border border-divider p-3 pb-0">
        <SearchField
          keyword={text}
          onChangeKeyword={(typed = "") => setText(typed)}
          hintText={t(actionSearchHint[actionSearch])}
          maxLength={200}
        />
        <div className="mt-2 shrink-0" hidden={isTyping}>
          {chosen.map(({ id, name }, at) => (
            <button
              key={id}
              type="button"
              aria-current={at === level}
              onClick={() => goOn(() => model.setActionSearch(LEVELS[at]!))}
              className="text-body block min-h-10 w-full text-left aria-current:font-semibold aria-current:text-primary"
            >
              {name}
            </button>
          ))}
        </div>
        <h3 className="text-title-small mt-2 shrink-0 text-12">{t(actionSearchTitle[actionSearch])}</h3>
        <div key={actionSearch} className="flex min-h-22 grow flex-col overflow-y-auto overscroll-contain">
          <LoadedContent of={lists[level]!}>
            {(units) => {
              const found = units.filter(({ name }) => matchesSearch(name, text));
              return (
                <>
                  <HeardEmpty>
                    {found.length === 0 && (
                      <div className="text-headline-medium m-auto py-4 text-center">
                        <img src={noAddress} alt="" width={124} height={104} className="mx-auto mb-2" />
                        {t("search.no-result-found")}
                      </div>
                    )}
                  </HeardEmpty>
                  {found.map((unit) => (
                    <button
                      key={unit.id}
                      type="button"
                      aria-pressed={unit.id === chosen[level]?.id}
                      onClick={() => goOn(() => model.selectAddress(unit))}
                      className="text-body group flex min-h-11 shrink-0 items-center gap-2 border-b border-divider text-left active:bg-fill"
                    >
                      <span className="min-w-0 grow truncate">{unit.name}</span>
                      <IconCheck className="invisible size-5 shrink-0 text-primary group-aria-pressed:visible" />
                    </button>
                  ))}
                </>
              );
            }}
          </LoadedContent>
        </div>
      </div>
      <div className="shrink-0" hidden={isTyping}>
        <PrimaryButton text={t("base.save")} onPressed={save} />
      </div>
    </Sheet>
  );
}

/** Lets the user choose a province, and with it a district and a ward. Nothing when the sheet is left. */
export const chooseAddress = (choice: Props): Promise<ChooseAddressArgument | undefined> =>
  navigator.open<ChooseAddressArgument>(<ChooseWidgetBottomSheetWidget {...choice} />, { kind: "sheet" }).result;
