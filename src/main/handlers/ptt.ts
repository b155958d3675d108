import { BrowserWindow } from "electron";
import type { ptt } from "../../../bridge/groups/ptt";
import { isPttBinding, startPtt, stopPtt } from "../desktop/pushToTalk";
import { type HostSide, withSender } from "./frame";

export const pttHandlers: HostSide<typeof ptt> = {
  start: withSender((sender, binding) => {
    const window = BrowserWindow.fromWebContents(sender);
    return window && isPttBinding(binding) ? startPtt(window, binding) : "unavailable";
  }),
  stop: stopPtt,
};
