import type { SoundSettings } from "../sounds";

export const THEMES = ["light", "dark", "system"] as const;
export const ACCENTS = ["orange", "red", "lagoon", "violet", "blossom", "graphite"] as const;
export const TEXT_SIZES = ["small", "default", "large", "larger"] as const;

export type Theme = (typeof THEMES)[number];
export type Accent = (typeof ACCENTS)[number];
export type TextSize = (typeof TEXT_SIZES)[number];

/** The colours that apply right now. */
export interface Appearance {
  accent: Accent;
  dark: boolean;
}

export interface NotificationSettings {
  enabled: boolean;
  preview: boolean;
  /** Absent counts as on. */
  rich?: boolean;
}

/** The settings that belong to this computer rather than to the account. */
export interface AppSettings {
  version: string;
  theme: Theme;
  accent: Accent;
  textSize: TextSize;
  sounds: SoundSettings;
  notifications: NotificationSettings;
  closeToTray: boolean;
  openAtLogin: boolean;
  /** Whether this copy of the app can start at login at all. */
  startupAvailable: boolean;
}

export interface AppSettingsChanges
  extends Partial<
    Pick<AppSettings, "theme" | "accent" | "textSize" | "closeToTray" | "openAtLogin">
  > {
  sounds?: Partial<SoundSettings>;
  notifications?: Partial<NotificationSettings>;
}
