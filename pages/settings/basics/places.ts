/*
 * Lists the spots in the settings that can be jumped to, each with the words that describe it and
 * the target that opens it. The target is a page with an optional focus on it, the same pair that
 * SettingsRequest takes. The words and the target are written separately, so moving a row to
 * another page means changing `where` as well as `page`. Not every page has a place here: profile,
 * connections, apps and games have none.
 */
import type { SettingsPage } from "./pages";

/** A spot in the settings that somebody can jump to. */
export interface SettingsPlace {
  /**
   * Different for each place in the list, and not a target itself: the place "quiet" scrolls to
   * the row "quiet-hours", which is named in `focus`.
   */
  id: string;
  /**
   * May read the same as `focus` but does another job. "Where you’re signed in" is both, and
   * rewording the name is harmless, while the focus must match its heading down to the curly
   * apostrophe.
   */
  name: string;
  /** The way there, as people would click it. */
  where: string;
  /**
   * The type checker refuses a page that is not in SETTINGS_PAGES. It cannot do so for `focus`, a
   * plain string, so a renamed heading has to be changed here by hand. The overlay and about
   * places have no focus and name just their page.
   */
  page: SettingsPage;
  /** A row's id without its "settings-", or the exact text of a heading. */
  focus?: string;
  /** Found by these too. */
  keywords: string;
  /**
   * Left out for places that are not tied to a platform. "windows" is the narrower of the two: the
   * game overlay has it, while activity and startup have "desktop".
   */
  only?: "desktop" | "windows";
}

/** Their order counts between equally good matches. */
export const SETTINGS_PLACES: readonly SettingsPlace[] = [
  {
    id: "theme",
    name: "Theme",
    where: "Settings → General → Appearance",
    page: "general",
    focus: "Appearance",
    keywords: "appearance dark light mode accent color colour text size font look",
  },
  {
    id: "privacy",
    name: "Privacy",
    where: "Settings → General → Privacy",
    page: "general",
    focus: "Privacy",
    keywords: "read receipts typing last seen online friend requests birthday",
  },
  {
    id: "invite-link",
    name: "Your invite link",
    where: "Settings → General → Friends",
    page: "general",
    focus: "invite-link",
    keywords: "invite link share friends copy reset join url",
  },
  {
    id: "notifications",
    name: "Notifications & sounds",
    where: "Settings → General",
    page: "general",
    focus: "Notifications",
    keywords: "notify alerts sounds ringtone volume preview mute ding",
  },
  {
    id: "quiet",
    name: "Quiet hours",
    where: "Settings → General → Notifications",
    page: "general",
    focus: "quiet-hours",
    keywords: "quiet hours night sleep do not disturb schedule silence",
  },
  {
    id: "activity",
    name: "Show what I’m playing",
    where: "Settings → General → Activity",
    page: "general",
    focus: "Activity",
    keywords: "activity playing games status detect",
    only: "desktop",
  },
  {
    id: "app",
    name: "Start with my computer",
    where: "Settings → General → App",
    page: "general",
    focus: "App",
    keywords: "app startup login tray menu bar close background updates",
    only: "desktop",
  },
  {
    id: "audio",
    name: "Microphone and speakers",
    where: "Settings → Voice & video",
    page: "voice",
    focus: "Microphone and speakers",
    keywords: "voice audio mic microphone speakers headset input output devices",
  },
  {
    id: "camera",
    name: "Camera",
    where: "Settings → Voice & video",
    page: "voice",
    focus: "Camera",
    keywords: "video webcam camera mirror",
  },
  {
    id: "ptt",
    name: "Push to talk",
    where: "Settings → Voice & video → Input mode",
    page: "voice",
    focus: "Input mode",
    keywords: "push to talk ptt input mode open mic key",
  },
  {
    id: "noise",
    name: "Noise suppression",
    where: "Settings → Voice & video → Voice processing",
    page: "voice",
    focus: "Voice processing",
    keywords: "noise suppression echo cancellation voice processing background",
  },
  {
    id: "overlay",
    name: "Game overlay",
    where: "Settings → Game overlay",
    page: "overlay",
    keywords: "overlay game in game keys hotkey",
    only: "windows",
  },
  {
    id: "email",
    name: "Email",
    where: "Settings → Account",
    page: "account",
    focus: "Email",
    keywords: "email address change confirm",
  },
  {
    id: "two-step",
    name: "Two-step sign-in",
    where: "Settings → Account",
    page: "account",
    focus: "Two-step sign-in",
    keywords: "two step 2fa security code sign in login backup codes",
  },
  {
    id: "devices",
    name: "Where you’re signed in",
    where: "Settings → Account",
    page: "account",
    focus: "Where you’re signed in",
    keywords: "devices sessions signed in sign out log out security",
  },
  {
    id: "password",
    name: "Password",
    where: "Settings → Account",
    page: "account",
    focus: "Password",
    keywords: "password change security",
  },
  {
    id: "delete",
    name: "Delete my account",
    where: "Settings → Account → Danger zone",
    page: "account",
    focus: "Danger zone",
    keywords: "delete account close remove",
  },
  {
    id: "about",
    name: "About Nimbro",
    where: "Settings → About",
    page: "about",
    keywords: "about version help privacy policy terms credits support",
  },
];
