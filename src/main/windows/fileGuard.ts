import { type DownloadItem, type Event, type Session, session } from "electron";
import { MEDIA_SCHEME } from "../../../bridge/media";
import { PAGES_FOLDER } from "./appFiles";
import { APP_ORIGIN, isAddressIn } from "./appPage";

/** The app's own texts, and what its videos offer in their menu. */
const DOWNLOADS = ["blob:", `${MEDIA_SCHEME}:`];

/**
 * Electron asks where a download goes. It would ask for those of an embedded player too, which need
 * no press.
 */
function judgeDownload(event: Event, item: DownloadItem): void {
  const url = item.getURL();
  const isOwn = item.getInitiatorOrigin() === APP_ORIGIN;
  if (!isOwn || !DOWNLOADS.some((start) => url.startsWith(start))) event.preventDefault();
}

/**
 * Keeps a session's pages from every file but their own: a page from `file:` could otherwise read, and
 * run, whatever the person can. Electron has room for one such listener a session, so any other rule
 * about requests belongs in this one.
 */
export function guardFiles(guarded: Session = session.defaultSession): void {
  guarded.webRequest.onBeforeRequest({ urls: ["file:///*"] }, ({ url }, answer) =>
    answer({ cancel: !isAddressIn(PAGES_FOLDER, url) }),
  );
  // One session serves view after view.
  guarded.off("will-download", judgeDownload);
  guarded.on("will-download", judgeDownload);
}
