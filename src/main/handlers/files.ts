/*
 * Checks a page's arguments for saving an attachment and for showing a saved file, and leaves the
 * work to the media code.
 */
import { BrowserWindow } from "electron";
import { isOneOf, isText, isUserId } from "../../../bridge/checks";
import type { files } from "../../../bridge/groups/files";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { saveAttachment, showSavedFile } from "../media/savedFiles";
import { type HostSide, withSender } from "./frame";

/**
 * `save` needs its sender to find the window the page belongs to, which the saving code is given
 * along with the attachment.
 */
export const filesHandlers: HostSide<typeof files> = {
  save: withSender((sender, chat, id, kind, name) =>
    isUserId(chat) && isUserId(id) && isOneOf(kind, ["image", "file"]) && isText(name, 1000)
      ? saveAttachment(BrowserWindow.fromWebContents(sender), chat, { id, kind, name })
      : REFUSED,
  ),
  showInFolder: (path) => {
    if (typeof path === "string") showSavedFile(path);
  },
};
