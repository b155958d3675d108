/** In the order of the dialog's list. */
export const SETTINGS_PAGES = [
  "profile",
  "general",
  "voice",
  "overlay",
  "account",
  "connections",
  "apps",
  "games",
  "about",
] as const;

export type SettingsPage = (typeof SETTINGS_PAGES)[number];

export interface SettingsRequest {
  page: SettingsPage;
  /** A row or a heading on it to scroll to. */
  focus?: string;
}
