// A page sends its microphone and screen to the room that it is given: only the media service's will do.
import { build } from "./build";
import { isRecord, isText, isTextLike } from "./checks";
import type { ApiFailure } from "./records/ApiResult";
import type { MediaJoin } from "./records/Call";
import { type Reader, UNFIT } from "./shape";

const ROOM_TOKEN_MAX = 3999;

const CLOUD_ROOM = new RegExp(
  `^wss://[a-z0-9.-]+[.]${build.mediaDomain.replaceAll(".", "[.]")}/?$`,
  "i",
);
/** A media server on a developer's own machine. */
const LOCAL_ROOM = /^ws:\/\/(?:localhost|127\.0\.0\.1)(?::\d+)?\/?$/;

export const isMediaJoin = (data: unknown) =>
  isRecord(data) &&
  isText(data.token, ROOM_TOKEN_MAX) &&
  (isTextLike(data.url, CLOUD_ROOM) || isTextLike(data.url, LOCAL_ROOM));

/** For the way into a room that a page has asked for by a request of its own: the host has not looked at it. */
export const ofMediaService =
  <Join extends MediaJoin>(read: Reader<Join>): Reader<Join> =>
  (value) =>
    isMediaJoin(value) ? read(value) : UNFIT;

export const NO_MEDIA_ROOM: ApiFailure = {
  ok: false,
  error: "server_error",
  message: "Calls aren't set up correctly on the server.",
};
