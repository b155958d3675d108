import type { BuildSettings } from "../bridge/build.ts";
import { LOCAL_SERVER, readOrigin } from "../bridge/origin.ts";

/** Development and test builds learn their server's port only when they start. */
const LOCAL_SERVERS = ["http://localhost:*", "http://127.0.0.1:*"];
/** A media room is joined over a socket, after a word with its server. */
const LOCAL_ROOMS = [...LOCAL_SERVERS, "ws://localhost:*", "ws://127.0.0.1:*"];

/** What the launch card may load: its own files, and nothing from the network. */
export const CARD_POLICY = [
  "default-src 'none'",
  "script-src 'self'",
  "style-src 'self' 'unsafe-inline'",
  "font-src 'self' data:",
  "img-src 'self' data:",
  "base-uri 'none'",
  "form-action 'none'",
].join("; ");

/** What the app page may load. The REST server is not among it: only the host talks to that. */
export function contentPolicy(build: BuildSettings): string {
  const own = "'self'";
  const media = "nimbro-media:";
  const pictureHosts = [`https://${build.videoPictureHost}`, `https://${build.gifHost}`];
  const rooms = [
    `wss://*.${build.mediaDomain}`,
    `https://*.${build.mediaDomain}`,
    ...(build.release ? [] : LOCAL_ROOMS),
  ];
  const server = readOrigin(build.server) ?? LOCAL_SERVER;
  const localServers = build.release ? [] : LOCAL_SERVERS;

  return [
    ["default-src", own],
    ["script-src", own],
    ["style-src", own, "'unsafe-inline'"],
    ["img-src", own, "data:", "blob:", media, ...pictureHosts, ...localServers],
    ["connect-src", own, media, ...rooms],
    ["media-src", own, "blob:", "mediastream:", media],
    ["frame-src", server, ...localServers],
    // The host is not asked about the files that a worker reads.
    ["worker-src", "'none'"],
    ["object-src", "'none'"],
    ["base-uri", "'none'"],
  ]
    .map((directive) => directive.join(" "))
    .join("; ");
}
