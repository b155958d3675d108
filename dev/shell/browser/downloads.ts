import { join } from "node:path";
import type { Download } from "playwright-core";
import type { BrowserWindow } from "../api/BrowserWindow";
import { dialog } from "../api/dialog";
import { paths } from "../api/paths";

/** As Electron does when the host has no say in it: the person is asked where the file goes. */
export async function keepDownload(window: BrowserWindow, download: Download): Promise<void> {
  const defaultPath = join(paths.downloads, download.suggestedFilename());
  const { canceled, filePath } = await dialog.showSaveDialog(window, { defaultPath });
  await (canceled ? download.cancel() : download.saveAs(filePath));
}
