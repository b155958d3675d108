/*
 * Reads the site's links from `build`; `siteUrl` must end without a slash, as `/terms` brings one.
 */
import { build } from "../../bridge/build";

export const SITE_URL = build.siteUrl;
export const TERMS_URL = `${SITE_URL}/terms`;
export const PRIVACY_URL = `${SITE_URL}/privacy`;
export const SUPPORT_EMAIL = build.supportEmail;
export const PHONE_DOWNLOAD_URL = build.phoneDownloadUrl;
