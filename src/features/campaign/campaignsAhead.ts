import { AskedAhead } from "../../core/state/AskedAhead.ts";
import { DonateClient } from "./DonateClient.ts";

export const campaignsAhead = new AskedAhead(DonateClient.getDonateTarget, ({ photo }) => photo);
