import { create } from "zustand";
import type { OnlineAlertsMode, UserSettings } from "../../../bridge/records/UserSettings";

/** Of which friends I am told when they come online. Null until the server has said. */
export const useOnlineAlertsMode = create<OnlineAlertsMode | null>(() => null);

export const setOnlineAlertsMode = (mode: OnlineAlertsMode) => useOnlineAlertsMode.setState(mode);

/** Older servers know only on and off. */
export const alertsModeOf = (settings: UserSettings): OnlineAlertsMode =>
  settings.onlineAlertsMode ?? (settings.onlineAlerts === false ? "none" : "selected");
