/*
 * Starts and stops push-to-talk for the window of the calling page. A page without a window, or
 * with a key that isPttKey turns down, gets "unavailable".
 */
import { BrowserWindow } from "electron";
import type { ptt } from "../../../bridge/groups/ptt";
import { isPttKey } from "../../../bridge/pttKey";
import { startPtt, stopPtt } from "../desktop/pushToTalk";
import { type HostSide, withSender } from "./frame";

export const pttHandlers: HostSide<typeof ptt> = {
  start: withSender((sender, binding, quietly) => {
    const window = BrowserWindow.fromWebContents(sender);
    return window && isPttKey(binding)
      ? startPtt(window, binding, quietly === true)
      : "unavailable";
  }),
  stop: stopPtt,
};
