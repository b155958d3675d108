import { build } from "../../../bridge/build";
import { isRecord, isText, isTextLike } from "../../../bridge/checks";
import type { UpdateRequiredInfo } from "../../../bridge/records/AppStatus";
import { forward } from "../basics/events";
import { isMac } from "../basics/platform";

const TOO_OLD = "This version of Nimbro is too old. Please update to keep using it.";
const VERSION = /^\d{1,3}\.\d{1,3}\.\d{1,4}$/;

/** Once noted, it stays until the host quits. */
let updateRequired: UpdateRequiredInfo | null = null;

export const getUpdateRequired = (): UpdateRequiredInfo | null => updateRequired;

export function noteUpdateRequired(body?: unknown): UpdateRequiredInfo {
  const { message, minVersion, downloadUrl } = isRecord(body) ? body : {};
  updateRequired = {
    message: isText(message, 300) ? message : TOO_OLD,
    minVersion: isTextLike(minVersion, VERSION) ? minVersion : null,
    downloadUrl: safeDownloadUrl(downloadUrl),
  };
  forward({ type: "app:update-required", ...updateRequired });
  return updateRequired;
}

/** People install what this address offers, so anything off our own domain gives our own page. */
export function safeDownloadUrl(value: unknown, forMac = isMac): string {
  const downloadPage = build.siteUrl + (forMac ? "/download/mac" : "/download");
  if (typeof value !== "string" || !URL.canParse(value)) return downloadPage;

  const { protocol, hostname, pathname, href } = new URL(value);
  const isOurs = protocol === "https:" && `.${hostname}`.endsWith(`.${build.siteDomain}`);
  return !isOurs || (forMac && pathname === "/download") ? downloadPage : href;
}
