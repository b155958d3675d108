import { type Session, session } from "electron";
import { PAGES_FOLDER } from "./appFiles";
import { isAddressIn } from "./appPage";

/**
 * Keeps a session's pages from every file but their own: a page from `file:` could otherwise read, and
 * run, whatever the person can. Electron has room for one such listener a session, so any other rule
 * about requests belongs in this one.
 */
export function guardFiles({ webRequest }: Session = session.defaultSession): void {
  webRequest.onBeforeRequest({ urls: ["file:///*"] }, ({ url }, answer) =>
    answer({ cancel: !isAddressIn(PAGES_FOLDER, url) }),
  );
}
