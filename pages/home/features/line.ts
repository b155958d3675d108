import { ReconnectingBanner } from "../content/ReconnectingBanner";
import { startLineWatch } from "../state/line";
import type { Feature } from "./feature";

export const line: Feature = {
  start: startLineWatch,
  content: { reconnecting: ReconnectingBanner },
};
