/*
 * Joins the handlers of the single features into one object and hands it to serve together with
 * the contract. A page's call thus finds its way by group name and operation name to a function in
 * one of the imported modules. Those modules mostly export finished objects; authHandlers is a
 * function, because it depends on the needs that the caller passes in.
 */
import { contract } from "../../../bridge/contract";
import { accountHandlers } from "./account";
import { appHandlers } from "./app";
import { appStatusHandlers } from "./appStatus";
import { appsHandlers } from "./apps";
import { type AuthNeeds, authHandlers } from "./auth";
import { broadcastsHandlers } from "./broadcasts";
import { callsHandlers } from "./calls";
import { campfireHandlers } from "./campfire";
import { chatHandlers } from "./chat";
import { constellationsHandlers } from "./constellations";
import { conversationsHandlers } from "./conversations";
import { errorsHandlers } from "./errors";
import { filesHandlers } from "./files";
import { serve } from "./frame";
import { friendsHandlers } from "./friends";
import { gamesHandlers } from "./games";
import { linksHandlers } from "./links";
import { noticesHandlers } from "./notices";
import { notificationsHandlers } from "./notifications";
import { overlayHandlers } from "./overlay";
import { profileHandlers } from "./profile";
import { pttHandlers } from "./ptt";
import { reportsHandlers } from "./reports";
import { settingsHandlers } from "./settings";
import { shortcutsHandlers } from "./shortcuts";
import { socialHandlers } from "./social";
import { statusHandlers } from "./status";
import { stickersHandlers } from "./stickers";
import { toolsHandlers } from "./tools";
import { updatesHandlers } from "./updates";
import { watchHandlers } from "./watch";
import { windowHandlers } from "./window";

/** Called once, before any page with the bridge exists. */
export function registerIpcHandlers(needs: AuthNeeds): void {
  // The keys are the group names, so a handler object under a wrong key would answer for another
  // group. The errors handlers are spread out and belong to no group: their operations sit at the
  // top level. As they come first, a group with the same name would replace one of them. The
  // screen operations have no entry of their own here; pages reach them through the calls group.
  serve(contract, {
    ...errorsHandlers,
    account: accountHandlers,
    app: appHandlers,
    apps: appsHandlers,
    appStatus: appStatusHandlers,
    auth: authHandlers(needs),
    broadcasts: broadcastsHandlers,
    calls: callsHandlers,
    campfire: campfireHandlers,
    chat: chatHandlers,
    constellations: constellationsHandlers,
    conversations: conversationsHandlers,
    files: filesHandlers,
    friends: friendsHandlers,
    games: gamesHandlers,
    links: linksHandlers,
    notices: noticesHandlers,
    notifications: notificationsHandlers,
    overlay: overlayHandlers,
    profile: profileHandlers,
    ptt: pttHandlers,
    reports: reportsHandlers,
    settings: settingsHandlers,
    shortcuts: shortcutsHandlers,
    social: socialHandlers,
    status: statusHandlers,
    stickers: stickersHandlers,
    tools: toolsHandlers,
    updates: updatesHandlers,
    watch: watchHandlers,
    window: windowHandlers,
  });
}
