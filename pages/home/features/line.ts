import { ReconnectingBanner } from "../content/ReconnectingBanner";
import { startLineWatch } from "../state/line";
import type { Feature } from "./feature";

/** Whether the server can be heard. */
export const line: Feature = {
  starts: [startLineWatch],

  bars: { reconnecting: ReconnectingBanner },
};
