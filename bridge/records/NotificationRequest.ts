export const NOTIFICATION_KINDS = [
  "message",
  "mention",
  "call",
  "request",
  "live",
  "invite",
  "voice",
  "other",
] as const;

export const TOAST_BUTTONS = [
  "read",
  "mute-1h",
  "mute-tomorrow",
  "answer",
  "answer-voice",
  "decline",
  "join",
  "accept",
  "decline-request",
  "watch",
  "open",
  "not-now",
  "join-voice",
  "mute-live",
] as const;

/** One unit or one button more, and the host drops the whole request. */
export const NOTIFICATION_LIMITS = {
  key: 60,
  attribution: 120,
  headerTitle: 100,
  reply: 60,
  buttons: 5,
  label: 40,
};

export type ToastButtonId = (typeof TOAST_BUTTONS)[number];

export interface ToastButton {
  id: ToastButtonId;
  label: string;
  style?: "success" | "critical";
}

/** What a toast of Windows can show beyond title, body and icon. */
export interface RichNotification {
  kind: (typeof NOTIFICATION_KINDS)[number];
  /** The small line under the text. */
  attribution?: string;
  /** Groups toasts under one heading. */
  header?: { id: string; title: string };
  /** A data address. */
  picture?: string | null;
  /** The picture goes across the top. */
  hero?: boolean;
  /** Asks for a reply box, with this placeholder. */
  reply?: string;
  callScenario?: boolean;
  buttons?: ToastButton[];
}

export interface NotificationRequest {
  /** A newer request with the same key takes this one's place; clears and presses name it too. */
  key: string;
  conversationId: string | null;
  title: string;
  body: string;
  /** The person's face, as a PNG data address. */
  icon: string | null;
  /** A ringing call: it stays until it is cleared. */
  call?: boolean;
  rich?: RichNotification;
}
