// The privacy settings of my account, which the server keeps: the page's one copy of them.
import type { OnlineAlertsMode, UserSettings } from "../../../../bridge/records/UserSettings";
import type { Tell } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { accountCopy } from "./accountCopy";

const copy = accountCopy("my settings", () => nimbro.settings.get());

export const useUserSettings = copy.useKept;

export const refreshUserSettings = copy.load;

/** Shows at once. A refusal takes back no other change, and goes to `tell`. */
export const changeUserSetting = <Key extends keyof UserSettings>(
  key: Key,
  value: UserSettings[Key],
  tell: Tell,
) =>
  copy.change("settings", {
    show: (old) => old && { ...old, [key]: value },
    send: () => nimbro.settings.set({ [key]: value }),
    take: (shown, told) => told ?? shown,
    tell,
  });

/** Older servers know only on and off. */
const modeOf = ({ onlineAlertsMode, onlineAlerts }: UserSettings): OnlineAlertsMode =>
  onlineAlertsMode ?? (onlineAlerts === false ? "none" : "selected");

/** Of which friends I am told when they come online. Null until the server has said. */
export const useOnlineAlertsMode = () => useUserSettings(({ data }) => data && modeOf(data));

/** For an answer that tells the mode from now on. */
export const setOnlineAlertsMode = (onlineAlertsMode: OnlineAlertsMode) =>
  copy.hear((old) => old && { ...old, onlineAlertsMode });
