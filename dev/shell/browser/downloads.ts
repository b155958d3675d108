import { join } from "node:path";
import type { CDPSession, Download } from "playwright-core";
import type { BrowserWindow } from "../api/BrowserWindow";
import { dialog } from "../api/dialog";
import { inner } from "../api/offer";
import { paths } from "../api/paths";
import { mayDownload } from "../api/session";
import type { WebContents } from "../api/WebContents";

/** Who began each, by its address. Chromium tells it of a page itself, not of what that embeds. */
const begun = new Map<string, WebContents>();

export function noteDownloads(cdp: CDPSession, page: WebContents): void {
  cdp.on("Page.downloadWillBegin", ({ url }) => begun.set(url, page));
}

function originOf(page: WebContents): string {
  const { protocol, origin } = new URL(page[inner].url);
  return protocol === "file:" ? "file://" : origin;
}

/** As Electron does, unless the host objects: the person is asked where the file goes. */
export async function keepDownload(window: BrowserWindow, download: Download): Promise<void> {
  const url = download.url();
  const page = begun.get(url);
  begun.delete(url);
  if (!mayDownload(page ?? window.webContents, url, page ? originOf(page) : "null")) {
    return download.cancel();
  }
  const defaultPath = join(paths.downloads, download.suggestedFilename());
  const { canceled, filePath } = await dialog.showSaveDialog(window, { defaultPath });
  await (canceled ? download.cancel() : download.saveAs(filePath));
}
