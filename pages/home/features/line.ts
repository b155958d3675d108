import { constellationSlots } from "../../constellations/basics/slots";
import { ReconnectingBanner } from "../content/ReconnectingBanner";
import { startLineWatch } from "../state/line";
import type { Feature } from "./feature";

constellationSlots.ReconnectingBanner = ReconnectingBanner;

/** Whether the server can be heard. */
export const line: Feature = {
  starts: [startLineWatch],

  bars: { reconnecting: ReconnectingBanner },
};
