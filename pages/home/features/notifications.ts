import { startMacAsk } from "../state/intake/macAsk";
import type { Feature } from "./feature";

/** The system's notifications. */
export const notifications: Feature = {
  starts: [startMacAsk],
};
