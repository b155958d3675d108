import type { Appearance } from "../AppSettings";
import type { ToastButtonId } from "../NotificationRequest";
import type { ShortcutAction } from "../ShortcutAction";

/** The notification that was pressed, as its request named it. */
interface Pressed {
  key: string;
  conversationId: string | null;
}

/** What happens on this computer. */
export type DesktopEvent =
  | ({ type: "appearance" } & Appearance)
  /** A link waits for `links.take`. */
  | { type: "deep-link" }
  /** An action waits for `shortcuts.take`. */
  | { type: "shortcut"; action: ShortcutAction }
  | ({ type: "notification:click" } & Pressed)
  | ({ type: "notification:action"; action: ToastButtonId } & Pressed)
  /** The browser around the web build shows notifications from now on, or no more. */
  | {
      type: "notifications:permission";
      permission: "default" | "granted" | "denied" | "unsupported";
    }
  /** The key of `ptt.start` went down or up. */
  | { type: "ptt"; down: boolean }
  /** The app is about to quit, and waits a moment for `app.goodbyeDone`. */
  | { type: "app:goodbye" };
