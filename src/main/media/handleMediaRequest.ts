import { isTextLike } from "../../../bridge/checks";
import { download } from "../server/download";
import { contentType, readBody } from "../server/replyBody";
import { getSessionToken } from "../session/token";
import { audioType } from "./audioType";
import { cacheOf } from "./cache";
import { failure, refusal, streamed, whole } from "./responses";
import { type MediaTarget, serverPathFor } from "./targets";

const TIMEOUT_MS = 30_000;
const STREAM_TIMEOUT_MS = 600_000;
const SINGLE_RANGE = /^bytes=\d*-\d*$/;

const PICTURE_TYPE = "image/webp";
const VOICE_NOTE_TYPE = "application/octet-stream";
const VIDEO_TYPES = ["video/mp4", "video/quicktime", "video/webm"];
const CAMPFIRE_AUDIO = ["audio/mpeg", "audio/ogg", "audio/mp4", "audio/wav"];

/** Lasts as long as the page wants it: a player that seeks or closes lets go of its request. */
function openStream({ headers, signal }: Request, path: string, token: string) {
  const asked = headers.get("range");
  const range = isTextLike(asked, SINGLE_RANGE) ? asked : undefined;
  return download(path, token, { timeoutMs: STREAM_TIMEOUT_MS, range, signal });
}

/** Pictures, voice notes and tabletop files. All but the tabletop's sounds are read whole and kept. */
async function cachedResponse(request: Request, target: MediaTarget, token: string) {
  const { path, maxBytes, handling } = target;
  const cache = cacheOf(token);
  const kept = cache.recall(request.url);
  if (kept) return whole(kept);

  const reply = await (handling === "tabletop"
    ? openStream(request, path, token)
    : download(path, token, { timeoutMs: TIMEOUT_MS }));
  const expected = handling === "voice" ? VOICE_NOTE_TYPE : PICTURE_TYPE;
  if (reply?.status !== 200 || contentType(reply) !== expected) {
    return handling === "tabletop" ? streamed(reply, CAMPFIRE_AUDIO, maxBytes) : refusal(reply);
  }

  const bytes = await readBody(reply, maxBytes);
  if (typeof bytes === "string") return refusal();
  const type = handling === "voice" ? audioType(bytes) : PICTURE_TYPE;
  if (!type) return refusal();
  cache.remember(request.url, { bytes, type });
  return whole({ bytes, type });
}

/** A 401 of the server's is only passed on: whether the session has ended is for other calls to say. */
export async function handleMediaRequest(request: Request): Promise<Response> {
  const address = request.method === "GET" ? URL.parse(request.url) : null;
  const target = address && serverPathFor(address);
  if (!target) return failure(404);
  const token = getSessionToken();
  if (!token) return failure(401);

  if (target.handling !== "video") return cachedResponse(request, target, token);
  return streamed(await openStream(request, target.path, token), VIDEO_TYPES, target.maxBytes);
}
