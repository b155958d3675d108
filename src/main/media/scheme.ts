import type { CustomScheme } from "electron";

/** Pages show the server's pictures, sounds and videos through addresses of this scheme. */
export const MEDIA_SCHEME = "nimbro-media";

export const privilegedMediaScheme: CustomScheme = {
  scheme: MEDIA_SCHEME,
  privileges: {
    standard: true,
    secure: true,
    supportFetchAPI: true,
    // Pages draw profile photos on a canvas and read them back.
    corsEnabled: true,
    // Videos play while they load, and can be sought.
    stream: true,
  },
};
