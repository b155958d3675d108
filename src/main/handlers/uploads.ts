/*
 * Checks pictures, files and voice recordings and sends their bytes to the server. `putPicture`
 * takes unknown values and tests them itself, while `uploadAttachment` looks only at the size, so
 * the id, buffer and voice details must already be what its signature says. Both settle problems
 * before `sendBytes` builds the request, so a bad size costs no traffic.
 */
import { isListOf, isNumberIn, isOneOf, isRecord, isWholeNumber } from "../../../bridge/checks";
import { percentEncode } from "../../../bridge/percentEncode";
import { type ApiResult, REFUSED } from "../../../bridge/records/ApiResult";
import {
  type Attachment,
  attachment,
  PEAKS_MAX,
  type VoiceInfo,
} from "../../../bridge/records/Attachment";
import {
  FILE_MAX_BYTES,
  looksLikeVideo,
  PHOTO_MAX_BYTES,
  PHOTO_TYPES,
  VIDEO_MAX_BYTES,
  VOICE_MAX_BYTES,
} from "../../../bridge/uploads";
import { field, invalid } from "../server/answers";
import { request } from "../server/request";

const SHORTEST_VOICE_MS = 200;
/** Five minutes, and a little for a recorder that stops late. */
const VOICE_MAX_MS = 305_000;

/** Bytes cross the bridge as an `ArrayBuffer`. */
export const isBytes = (value: unknown): value is ArrayBuffer => value instanceof ArrayBuffer;

/** Sends the page's own buffer, not a copy of it. */
export const sendBytes = (
  method: "POST" | "PUT",
  path: string,
  data: ArrayBuffer,
  type = "application/octet-stream",
) => request(method, path, undefined, { bytes: new Uint8Array(data), type });

/** Checks a picture and its type as they came from a page, and puts it at `path`. */
export async function putPicture(
  path: string,
  data: unknown,
  type: unknown,
  badSize = "Photos can be up to 8 MB.",
): Promise<ApiResult<unknown>> {
  if (!isBytes(data) || !isOneOf(type, PHOTO_TYPES)) return REFUSED;
  // Empty and oversized pictures share one message, which a caller can replace through `badSize`.
  if (data.byteLength === 0 || data.byteLength > PHOTO_MAX_BYTES) return invalid(badSize);
  return sendBytes("PUT", path, data, type);
}

export const isVoiceInfo = (value: unknown): value is VoiceInfo =>
  isRecord(value) &&
  isNumberIn(value.durationMs, SHORTEST_VOICE_MS, VOICE_MAX_MS) &&
  isListOf(value.peaks, (peak) => isWholeNumber(peak, 0, 100), 1, PEAKS_MAX);

export async function uploadAttachment(
  conversationId: string,
  data: ArrayBuffer,
  name: string,
  voice?: VoiceInfo,
): Promise<ApiResult<Attachment>> {
  const problem = sizeProblem(data.byteLength, name, voice);
  if (problem) return invalid(problem);

  // The name is free text, so it is encoded: an `&` in it would otherwise start a new parameter.
  const path = `/conversations/${conversationId}/attachments?name=${percentEncode(name)}`;
  return field(
    "attachment",
    attachment,
    sendBytes("POST", voice ? path + voiceQuery(voice) : path, data),
  );
}

/**
 * The first problem found wins, and the name alone decides which general limit applies: 30 MB
 * passes as a video but not as another file. A voice recording has to meet its own limit on top of
 * that one.
 */
function sizeProblem(size: number, name: string, voice?: VoiceInfo): string | null {
  if (size === 0) return "That file is empty.";
  if (looksLikeVideo(name)) {
    if (size > VIDEO_MAX_BYTES) return "Videos can be up to 64 MB.";
  } else if (size > FILE_MAX_BYTES) {
    return "Files can be up to 25 MB (videos up to 64 MB).";
  }
  return voice && size > VOICE_MAX_BYTES ? "Voice messages can be up to 5 minutes." : null;
}

/**
 * Starts with `&` because it follows `?name=`. A duration of 1234.6 with peaks 0, 50 and 100 gives
 * `&voice=1&duration=1235&peaks=0,50,100`.
 */
const voiceQuery = ({ durationMs, peaks }: VoiceInfo) =>
  `&voice=1&duration=${Math.round(durationMs)}&peaks=${peaks.join(",")}`;
