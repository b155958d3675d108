import { clearDesktopNotifications } from "../../desktop/basics/notify";
import { startMacAsk } from "../state/intake/macAsk";
import type { Feature } from "./feature";

/** The system's notifications. None of them outlasts the screen. */
export const notifications: Feature = {
  starts: [startMacAsk, () => clearDesktopNotifications],
};
