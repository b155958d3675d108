import { build } from "../../../bridge/build";
import { LOCAL_SERVER, readOrigin } from "../../../bridge/origin";

export function serverUrl(setting: string): string {
  const origin = readOrigin(setting);
  if (origin) return origin;
  console.error(`NIMBRO_SERVER is not a web address: "${setting}". Using ${LOCAL_SERVER}.`);
  return LOCAL_SERVER;
}

/** The server's origin. A release can't be talked into sending the token anywhere else. */
export const API_URL = serverUrl(
  build.release ? build.server : (process.env.NIMBRO_SERVER ?? build.server),
);

/** Where pages find the pictures of GIFs, when they are told another place than the build's. */
export const OTHER_GIF_SERVER = build.release
  ? null
  : readOrigin(process.env.NIMBRO_GIF_SERVER ?? "");
