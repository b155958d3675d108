// Which constellation's settings are open, and at what.
import { sessionStore } from "../../foundation/answers/session";

export type SettingsPage =
  | "overview"
  | "nebulas"
  | "roles"
  | "members"
  | "invites"
  | "onboarding"
  | "watch"
  | "modlog"
  | "appeals"
  | "safety"
  | "automod"
  | "emoji"
  | "integrations"
  | "discord"
  | "liveAlerts"
  | "delete";

interface OpenSettings {
  constellationId: string;
  /** The page that they open at. */
  page: SettingsPage;
}

/** A new object each time. They end with the view of their constellation. */
export const useOpenSettings = sessionStore(() => ({ open: null as OpenSettings | null }));

export const openSettings = (constellationId: string, page: SettingsPage) =>
  useOpenSettings.setState({ open: { constellationId, page } });

export const closeSettings = () => useOpenSettings.setState({ open: null });
