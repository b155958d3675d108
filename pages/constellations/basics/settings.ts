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

/** "moderation" is another name for the mod log. */
export const openSettings = (constellationId: string, page: SettingsPage | "moderation") =>
  useOpenSettings.setState({
    open: { constellationId, page: page === "moderation" ? "modlog" : page },
  });

export const closeSettings = () => useOpenSettings.setState({ open: null });
