import type { Appearance } from "../AppSettings";

/** What happens on this computer. */
export type DesktopEvent =
  | ({ type: "appearance" } & Appearance)
  /** A link waits for `links.take`. */
  | { type: "deep-link" }
  /** The app is about to quit, and waits a moment for `app.goodbyeDone`. */
  | { type: "app:goodbye" };
