/*
 * Uploads pictures for constellations: an icon or banner, and emoji or stickers whose options
 * travel in the query because the body holds the bytes. Malformed arguments are refused outright,
 * while a wrong size gets a message. Other requests pass through a proxy with an allow list.
 */
import { isOneOf, isRecord, isText, isUserId } from "../../../bridge/checks";
import type { constellations } from "../../../bridge/groups/constellations";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { EMOJI_KINDS } from "../../../bridge/records/constellations/Constellation";
import { EMOJI_PICTURE_MAX_BYTES, PHOTO_TYPES } from "../../../bridge/uploads";
import { isConstellationRequest, proxyFor } from "../server/allowLists";
import { done, invalid } from "../server/answers";
import type { HostSide } from "./frame";
import { isBytes, putPicture, sendBytes } from "./uploads";

const EMOJI_NAME_MAX = 60;

export const constellationsHandlers: HostSide<typeof constellations> = {
  request: proxyFor(isConstellationRequest),

  // `which` becomes part of the path, so only the two listed words pass. The bytes and their type
  // are left to `putPicture`.
  setIcon: (id, data, type, which = "icon") =>
    isUserId(id) && isOneOf(which, ["icon", "banner"])
      ? done(putPicture(`/constellations/${id}/${which}`, data, type))
      : REFUSED,

  addEmoji(id, data, type, options) {
    const query = emojiQuery(options);
    // Size comes after these checks, since `byteLength` can be read only once `data` is known to
    // be bytes.
    if (!isUserId(id) || !isBytes(data) || !isOneOf(type, PHOTO_TYPES) || !query) return REFUSED;
    if (data.byteLength === 0 || data.byteLength > EMOJI_PICTURE_MAX_BYTES) {
      return invalid("Pictures can be up to 2 MB (emoji up to 512 KB).");
    }
    return done(sendBytes("POST", `/constellations/${id}/emoji?${query}`, data, type));
  },
};

/**
 * Gives null for options that don't fit, which the caller turns into a refusal. An empty name is
 * allowed.
 */
function emojiQuery(options: unknown): URLSearchParams | null {
  if (!isRecord(options)) return null;
  const { kind, name, outside, cutout } = options;
  if (!isOneOf(kind, EMOJI_KINDS) || !isText(name, EMOJI_NAME_MAX)) return null;
  // The two flags lean opposite ways: `outside` is on unless it is false, `cutout` is off unless
  // it is true.
  return new URLSearchParams({
    kind,
    name,
    outside: outside === false ? "0" : "1",
    cutout: cutout === true ? "1" : "0",
  });
}
