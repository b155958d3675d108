import { readAs } from "../../../bridge/answers";
import { build } from "../../../bridge/build";
import { isRecord, isText, isTextLike } from "../../../bridge/checks";
import type { ApiFailure, ApiResult } from "../../../bridge/records/ApiResult";
import type { MediaJoin } from "../../../bridge/records/Call";
import type { Reader } from "../../../bridge/shape";

const ROOM_TOKEN_MAX = 3999;

const CLOUD_ROOM = new RegExp(
  `^wss://[a-z0-9.-]+[.]${build.mediaDomain.replaceAll(".", "[.]")}/?$`,
  "i",
);
/** A media server on a developer's own machine. */
const LOCAL_ROOM = /^ws:\/\/(?:localhost|127\.0\.0\.1)(?::\d+)?\/?$/;

const NOT_SET_UP: ApiFailure = {
  ok: false,
  error: "server_error",
  message: "Calls aren't set up correctly on the server.",
};

const isMediaJoin = (data: unknown) =>
  isRecord(data) &&
  isText(data.token, ROOM_TOKEN_MAX) &&
  (isTextLike(data.url, CLOUD_ROOM) || isTextLike(data.url, LOCAL_ROOM));

/** A page sends its microphone and screen to the room that it is given: only the media service's will do. */
export async function checkedJoin<Join extends MediaJoin>(
  read: Reader<Join>,
  asked: Promise<ApiResult<unknown>>,
): Promise<ApiResult<Join>> {
  const result = await asked;
  return !result.ok || isMediaJoin(result.data) ? readAs(read, asked) : NOT_SET_UP;
}
