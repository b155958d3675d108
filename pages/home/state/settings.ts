import { sessionStore } from "../../foundation/answers/session";
import type { SettingsPage, SettingsRequest } from "../../settings/basics/pages";

interface State {
  /** Where the settings were asked to open, or to go; null while they are closed. */
  request: SettingsRequest | null;
}

export const useSettings = sessionStore<State>(() => ({ request: null }));

/** `focus` names a row or a heading of the page to scroll to. */
export const openSettings = (page: SettingsPage = "general", focus?: string) =>
  useSettings.setState({ request: { page, focus } });

export const closeSettings = () => useSettings.setState({ request: null });
