/*
 * Acts on the pages' calls about desktop notifications, after checking what a page sent. A
 * notification is offered to the overlay first and goes to showNotification only if the overlay
 * doesn't take it.
 */
import { BrowserWindow } from "electron";
import type { notifications } from "../../../bridge/groups/notifications";
import { setBadge } from "../desktop/notifications/badge";
import { isNotificationKey, isShowNotification } from "../desktop/notifications/checks";
import {
  openNotificationSettings,
  showTestNotification,
} from "../desktop/notifications/ownNotices";
import { showNotification } from "../desktop/notifications/showNotification";
import { clearNotification } from "../desktop/notifications/shown";
import { overlayClear, overlayNotification } from "../desktop/overlay/overlay";
import { type HostSide, withSender } from "./frame";

export const notificationsHandlers: HostSide<typeof notifications> = {
  show: (request) => {
    // The check must come first, as overlayNotification already works with the request.
    if (isShowNotification(request) && !overlayNotification(request)) showNotification(request);
  },
  clear: (key) => {
    if (!isNotificationKey(key)) return;
    // Either place may hold the notification, so the key is cleared in both.
    clearNotification(key);
    overlayClear(key);
  },
  badge: withSender((sender, count, picture) => {
    // fromWebContents gives null for a page without a window, and setBadge gets that null.
    if (typeof count === "number") setBadge(BrowserWindow.fromWebContents(sender), count, picture);
  }),
  test: (welcome) => showTestNotification(welcome === true),
  openSettings: openNotificationSettings,
};
