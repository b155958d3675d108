/*
 * Joins the groups of operations into one object and works out the channel that each member's
 * messages travel on. The page's type is derived from that object, so a member added to a group
 * appears there too. A channel name is built from the member's path by rule unless a map of
 * exceptions has the path. Renaming a member therefore changes its channel as well.
 */
import { account } from "./groups/account";
import { app } from "./groups/app";
import { appStatus } from "./groups/appStatus";
import { apps } from "./groups/apps";
import { auth } from "./groups/auth";
import { broadcasts } from "./groups/broadcasts";
import { calls } from "./groups/calls";
import { campfire } from "./groups/campfire";
import { chat } from "./groups/chat";
import { constellations } from "./groups/constellations";
import { conversations } from "./groups/conversations";
import { errors } from "./groups/errors";
import { files } from "./groups/files";
import { friends } from "./groups/friends";
import { games } from "./groups/games";
import { links } from "./groups/links";
import { notices } from "./groups/notices";
import { notifications } from "./groups/notifications";
import { overlay } from "./groups/overlay";
import { profile } from "./groups/profile";
import { ptt } from "./groups/ptt";
import { reports } from "./groups/reports";
import { settings } from "./groups/settings";
import { shortcuts } from "./groups/shortcuts";
import { social } from "./groups/social";
import { status } from "./groups/status";
import { stickers } from "./groups/stickers";
import { tools } from "./groups/tools";
import { updates } from "./groups/updates";
import { watch } from "./groups/watch";
import { window } from "./groups/window";
import { hear, launchValue, type PageSide } from "./operation";
import type { AppEvent } from "./records/AppEvent";

/** Everything that passes between the pages and the host. */
export const contract = {
  /** "win32", "darwin", or the system's own name elsewhere. */
  platform: launchValue(({ platform }) => platform),
  onEvent: hear<AppEvent>(),
  ...errors,

  account,
  app,
  apps,
  appStatus,
  auth,
  broadcasts,
  calls,
  campfire,
  chat,
  constellations,
  conversations,
  files,
  friends,
  games,
  links,
  notices,
  notifications,
  overlay,
  profile,
  ptt,
  reports,
  settings,
  shortcuts,
  social,
  status,
  stickers,
  tools,
  updates,
  watch,
  window,
};

/** The object that a page finds as `window.nimbro`. */
export type Nimbro = PageSide<typeof contract>;

/**
 * Keyed by the whole path and asked before the rule. If a member listed here is renamed, its key
 * no longer matches and the rule takes over without an error. By rule `games.onChange` would be
 * "games:change", and `conversations.orderPins` would be "conversations:order-pins".
 */
const IRREGULAR_CHANNELS = new Map([
  ["onEvent", "nimbro:event"],
  ["reportError", "errors:report"],
  ["setErrorReports", "errors:enabled"],
  ["appStatus.updateRequired", "app:update-required"],
  ["appStatus.paused", "app:paused"],
  ["appStatus.checkPaused", "app:check-paused"],
  ["conversations.markRead", "conversations:read"],
  ["conversations.forwardTargets", "conversations:forwardTargets"],
  ["conversations.orderGroups", "conversations:orderGroups"],
  ["conversations.orderPins", "conversations:orderPins"],
  ["social.shareBirthday", "social:birthday"],
  ["overlay.sendVoice", "overlay:voice"],
  ["games.onChange", "games:changed"],
  ["window.setTheme", "window:theme"],
  ["window.setTitleBarColor", "window:titlebar-color"],
]);

/**
 * `\B` spares a capital at the start: "ClearToast" becomes "clear-toast", not "-clear-toast".
 */
const dashed = (name: string) => name.replace(/\B[A-Z]/g, "-$&").toLowerCase();

/**
 * The channel of the member at a path: "friends:send-request" for `friends.sendRequest`. A listener
 * loses its "on", and a group within a group goes by its own name: "screen-sound:chunk" for
 * `calls.screenSound.onChunk`.
 */
export function channelName(path: readonly string[]): string {
  // Members whose last two names are the same would share a channel, whatever group lies outside.
  // A path of one name lands in `group` and leaves `name` empty: by rule "onEvent" would give
  // "on-event:", so such a member needs an entry in the map. Below, "on" is dropped only before a
  // capital, which keeps `status.online` whole.
  const [group = "", name = ""] = path.slice(-2);
  return (
    IRREGULAR_CHANNELS.get(path.join(".")) ??
    `${dashed(group)}:${dashed(name.replace(/^on(?=[A-Z])/, ""))}`
  );
}

export const EVENT_CHANNEL = channelName(["onEvent"]);
