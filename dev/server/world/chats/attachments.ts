import { randomUUID } from "node:crypto";
import type { Attachment, VoiceInfo } from "../../../../bridge/records/Attachment";
import { looksLikeVideo } from "../../../../bridge/uploads";
import { paint } from "../../media/paint";
import { pictureSize } from "../../media/pictureSize";
import { type VideoFacts, videoFacts } from "../../media/videoFacts";
import type { Person } from "../people";
import { invalid, notFound } from "../refusal";
import type { World } from "../world";
import { type Chat, checkCanMessage } from "./chat";

const GONE = "That file is no longer available.";
const POSTER_WIDTH = 360;

export interface Upload {
  attachment: Attachment;
  bytes: Buffer;
  videoType?: VideoFacts["type"];
  chat: Chat;
  /** Until it is sent, it is this person's alone. */
  heldBy: Person | null;
}

export function checkedPicture(bytes: Buffer): Buffer {
  if (!pictureSize(bytes)) throw invalid("That picture couldn't be read.");
  return bytes;
}

/** What a file is follows from its bytes: a text that is called "cat.png" is a plain file. */
export function upload(
  world: World,
  me: Person,
  chat: Chat,
  name: string,
  bytes: Buffer,
  voice?: VoiceInfo,
): Attachment {
  checkCanMessage(chat, me);
  const size = voice ? null : pictureSize(bytes);
  const video = !voice && looksLikeVideo(name) ? videoFacts(bytes) : null;
  const attachment: Attachment = {
    id: randomUUID(),
    kind: size ? "image" : "file",
    name,
    size: bytes.length,
    ...size,
    ...(voice && { voice }),
    ...(video && {
      video: { width: video.width, height: video.height, durationMs: video.durationMs },
    }),
  };
  world.uploads.set(attachment.id, { attachment, bytes, videoType: video?.type, chat, heldBy: me });
  return attachment;
}

export function uploadFor(world: World, me: Person, chat: Chat, id: string): Upload {
  const found = world.uploads.get(id.toLowerCase());
  if (found?.chat !== chat || (found.heldBy ?? me) !== me) throw notFound(GONE);
  return found;
}

function heldUpload(world: World, me: Person, chat: Chat, id: string): Upload {
  const found = uploadFor(world, me, chat, id);
  if (!found.heldBy) throw invalid("That file was already sent.");
  return found;
}

export function removeUpload(world: World, me: Person, chat: Chat, id: string): void {
  world.uploads.delete(heldUpload(world, me, chat, id).attachment.id);
}

/** Hands the uploads over to a message: all of them, or none. */
export function claimUploads(world: World, me: Person, chat: Chat, wanted: { id: string }[]) {
  const uploads = wanted.map(({ id }) => heldUpload(world, me, chat, id));
  for (const each of uploads) each.heldBy = null;
  return uploads.map(({ attachment }) => attachment);
}

/** The same file in another chat, where it outlives the first. */
export function copyUpload(world: World, original: Upload, chat: Chat): Attachment {
  const attachment = { ...original.attachment, id: randomUUID() };
  world.uploads.set(attachment.id, { ...original, attachment, chat });
  return attachment;
}

/** No frame can be taken from a video here, so its still is a painting of the same shape. */
export function posterOf({ name, video }: Attachment): Buffer | null {
  if (!video) return null;
  const height = Math.ceil((POSTER_WIDTH * video.height) / video.width);
  return paint(name, { width: POSTER_WIDTH, height });
}
