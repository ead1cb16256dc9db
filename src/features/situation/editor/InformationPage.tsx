import type { ReactNode } from "react";
import { useField, type Form } from "../../../core/Form.ts";
import { settings } from "../../../core/settings.ts";
import { t } from "../../../core/texts.ts";
import { MTextFormField } from "../../../widgets/fields/MTextFormField.tsx";
import { ViewMapWidget } from "../../../widgets/map/ViewMapWidget.tsx";
import { openWebPage } from "../../../widgets/pages/webPage.ts";
import { openSearchAddressSituation } from "../../map/routes.ts";
import type { ChosenPlace } from "../../map/SearchAddressSituationScreen.tsx";
import type { InformationValues } from "./AddSituationViewModel.ts";

/** Who needs help, and where. */
export function InformationPage({ form }: { readonly form: Form<InformationValues> }): ReactNode {
  const { value: place, onChanged: setPlace, ...addressField } = useField(form, "place");
  const findPlace = async () => {
    const chosen = await openSearchAddressSituation<ChosenPlace>({ address: place?.label });
    if (chosen?.place) setPlace(chosen.place);
  };
  return (
    <>
      <h2 className="text-display-large">{t("situation.information-situation")}</h2>
      <MTextFormField
        {...useField(form, "humanityName")}
        labelText={t("register.fullname")}
        hintText={t("base.max-50-char")}
        maxLength={50}
        textCapitalization="words"
        textInputAction="next"
        showRequired
      />
      <MTextFormField
        {...useField(form, "telephone")}
        labelText={t("update-profile.phone")}
        hintText={t("situation.hint-phone")}
        maxLength={12}
        keyboardType="tel"
        showRequired
      />
      <MTextFormField
        {...addressField}
        value={place?.label}
        readOnly
        onTapTextField={() => void findPlace()}
        labelText={t("situation.address-situation")}
        hintText={t("situation.hint-address")}
        maxLines={3}
        minLines={1}
        showRequired
      />
      <MTextFormField
        {...useField(form, "description")}
        labelText={t("situation.description-situation")}
        hintText={t("base.max-255-char")}
        maxLength={255}
        maxLines={5}
        minLines={2}
        textCapitalization="sentences"
        showRequired
      />
      <ViewMapWidget position={place?.position} />
      <p className="text-12 text-grey italic">
        {t("situation.hint-add-image-2")}{" "}
        <button
          type="button"
          className="relative -my-3 py-3 text-link underline"
          onClick={() => void openWebPage({ url: `${settings.web_url}/terms-red-cross`, title: "" })}
        >
          {t("situation.sample-text")}
        </button>
      </p>
    </>
  );
}
