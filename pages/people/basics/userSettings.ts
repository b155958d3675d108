// The privacy settings of my account, which the server keeps: the page's one copy of them.
import type { OnlineAlertsMode, UserSettings } from "../../../bridge/records/UserSettings";
import { nimbro } from "../../foundation/bridge";
import { serverCopy } from "../../foundation/serverCopy";
import { sessionStore, type Tell } from "../../foundation/session";
import { mayPass, tryLater } from "../../foundation/tryLater";

interface State {
  /** Null until the server has told them. */
  settings: UserSettings | null;
  /** Why the last load failed. */
  problem: string | null;
}

export const useUserSettings = sessionStore<State>(() => ({ settings: null, problem: null }));

const copy = serverCopy(
  {
    getState: () => useUserSettings.getState().settings,
    setState: (settings) => useUserSettings.setState({ settings }),
  },
  {
    ask: () => nimbro.settings.get(),
    take: (_, settings: UserSettings): UserSettings | null => settings,
    onAnswer(answer) {
      useUserSettings.setState({ problem: answer.ok ? null : answer.message });
      if (!answer.ok && mayPass(answer)) tryLater("my settings", copy.load);
    },
  },
);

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
export const useOnlineAlertsMode = () =>
  useUserSettings(({ settings }) => settings && modeOf(settings));

/** For an answer that tells the mode from now on. */
export const setOnlineAlertsMode = (onlineAlertsMode: OnlineAlertsMode) =>
  copy.hear((old) => old && { ...old, onlineAlertsMode });
