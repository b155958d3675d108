import type { CustomScheme } from "electron";
import { MEDIA_SCHEME } from "../../../bridge/media";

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
