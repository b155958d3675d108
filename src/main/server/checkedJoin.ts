import { readAs } from "../../../bridge/answers";
import { isMediaJoin, NO_MEDIA_ROOM } from "../../../bridge/mediaJoin";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { MediaJoin } from "../../../bridge/records/Call";
import type { Reader } from "../../../bridge/shape";

/** The way into a media room, once it is sure that the room is the media service's. */
export async function checkedJoin<Join extends MediaJoin>(
  read: Reader<Join>,
  asked: Promise<ApiResult<unknown>>,
): Promise<ApiResult<Join>> {
  const result = await asked;
  return !result.ok || isMediaJoin(result.data) ? readAs(read, asked) : NO_MEDIA_ROOM;
}
