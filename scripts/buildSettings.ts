import type { BuildSettings } from "../bridge/build.ts";

/** The values that a build bakes in. Each can be named in the environment of the build. */
export function readBuildSettings(release: boolean, env = process.env): BuildSettings {
  const siteUrl = new URL(env.NIMBRO_SITE ?? "https://nimbro.example");
  return {
    release,
    server: env.NIMBRO_SERVER ?? (release ? "https://api.nimbro.example" : "http://localhost:4000"),
    updateFeed: env.NIMBRO_UPDATE_FEED ?? "",
    siteUrl: siteUrl.origin,
    siteDomain: env.NIMBRO_DOMAIN ?? siteUrl.hostname,
    supportEmail: env.NIMBRO_SUPPORT_EMAIL ?? `support@${siteUrl.hostname}`,
    phoneDownloadUrl: env.NIMBRO_PHONE_DOWNLOAD ?? `${siteUrl.origin}/#download`,
    appId: env.NIMBRO_APP_ID ?? "app.nimbro.desktop",
    legalNotice: env.NIMBRO_LEGAL_NOTICE ?? "© Nimbro",
    mediaDomain: env.NIMBRO_MEDIA_DOMAIN ?? "livekit.cloud",
    videoPictureHost: env.NIMBRO_VIDEO_PICTURE_HOST ?? "i.ytimg.com",
    gifHost: env.NIMBRO_GIF_HOST ?? "*.giphy.com",
    gifServer: new URL(env.NIMBRO_GIF_SERVER ?? "https://media.giphy.com").origin,
    gameJoinHost: env.NIMBRO_GAME_JOIN_HOST ?? "cfx.re",
  };
}

/** The settings as Vite's `define`, which is how `bridge/build.ts` gets them. */
export const defineBuild = (settings: BuildSettings) => ({ __BUILD__: JSON.stringify(settings) });
