import { clearDesktopNotifications } from "../../desktop/basics/notify";
import { startMacAsk } from "../state/intake/macAsk";
import type { Feature } from "./feature";

export const notifications: Feature = {
  start() {
    const endAsk = startMacAsk();
    return () => {
      endAsk();
      clearDesktopNotifications();
    };
  },
};
