export interface BuildSettings {
  /** False in development and test builds, which may be pointed at a server when they start. */
  release: boolean;
  /** The server's address as it was written; `readOrigin` makes an origin of it. */
  server: string;
  /** The address of the update feed as it was written. Without one the app does not update itself. */
  updateFeed: string;
  /** The origin of the public web site. */
  siteUrl: string;
  /** Downloads are trusted from this domain and those below it. */
  siteDomain: string;
  supportEmail: string;
  /** Where the phone app is had. */
  phoneDownloadUrl: string;
  appId: string;
  legalNotice: string;
  /** The domain below which the rooms of calls lie. */
  mediaDomain: string;
  videoPictureHost: string;
  /** Where pictures of GIFs may come from, for the content policy. */
  gifHost: string;
  /** The origin of the GIF service's pictures, which lies within `gifHost`. */
  gifServer: string;
  /** The host in the join links of FiveM and RedM servers. */
  gameJoinHost: string;
}

declare const __BUILD__: BuildSettings;

/** Fixed when the app is built: see `scripts/buildSettings.ts`. */
export const build = __BUILD__;
