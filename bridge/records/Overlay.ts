import type { NotificationRequest } from "./NotificationRequest";

export const OPEN_KEYS = ["Shift+`", "Ctrl+`", "Alt+`", "Shift+F1", "Ctrl+Shift+G"] as const;
export const MUTE_KEYS = ["Shift+M", "Ctrl+Shift+M", "Alt+M", "Shift+F2"] as const;
export const VOICE_STYLES = ["full", "photos", "talking", "off"] as const;
export const CORNERS = ["top-left", "top-right", "bottom-left", "bottom-right"] as const;
export const POPUPS = ["messages", "calls", "constellations", "friends"] as const;

export interface OverlaySettings {
  enabled: boolean;
  openKey: (typeof OPEN_KEYS)[number];
  muteKey: (typeof MUTE_KEYS)[number] | null;
  voice: (typeof VOICE_STYLES)[number];
  corner: (typeof CORNERS)[number];
  /** Percent, from 40 to 100. */
  opacity: number;
  /** Which kinds of notification pop up in the game. */
  popups: Record<(typeof POPUPS)[number], boolean>;
  /** The games over which it stays off. */
  offGames: string[];
  pinnedChat: string | null;
}

export const DEFAULT_OVERLAY: Readonly<OverlaySettings> = {
  enabled: true,
  openKey: "Shift+`",
  muteKey: "Shift+M",
  voice: "full",
  corner: "top-left",
  opacity: 78,
  popups: { messages: true, calls: true, constellations: true, friends: false },
  offGames: [],
  pinnedChat: null,
};

export interface OverlayChanges extends Partial<Omit<OverlaySettings, "popups">> {
  popups?: Partial<OverlaySettings["popups"]>;
}

export interface OverlayInfo {
  previewing: boolean;
  supported: boolean;
  settings: OverlaySettings;
  /** The games that it can be switched on or off for. */
  games: string[];
  keys: { open: typeof OPEN_KEYS; mute: typeof MUTE_KEYS };
}

export interface OverlayState {
  visible: boolean;
  /** It takes the mouse and the keyboard. */
  open: boolean;
  preview: boolean;
  game: string | null;
}

export interface OverlayPerson {
  id: string;
  displayName: string;
  avatarVersion: string | null;
  speaking: boolean;
  muted: boolean;
  me: boolean;
}

/** The call that is going on. */
export interface OverlayVoice {
  title: string;
  kind: "dm" | "group" | "nebula";
  people: OverlayPerson[];
  micOn: boolean;
  sharing: boolean;
  connected: boolean;
}

export interface OverlayToast extends Omit<NotificationRequest, "call" | "rich"> {
  kind: "call" | "constellation" | "friend" | "message";
}

type CallCommand = { cmd: "mute" | "leave" | "answer" | "decline" };

export type OverlayCommand = CallCommand | { cmd: "share-game" };

/** A command as the main window hears it: the host has found the game's window. */
export type RelayedCommand = CallCommand | { cmd: "share-game"; sourceId: string };
