// Which addresses are served. The token goes to these server paths and to no others.
import { isOneOf, isUserId } from "../../../bridge/checks";
import { type MediaKind, mediaServerPath } from "../../../bridge/media";
import { MIB } from "../../../bridge/uploads";

export type Handling = "picture" | "voice" | "video" | "tabletop";

export interface MediaTarget {
  path: string;
  maxBytes: number;
  handling: Handling;
}

type Form = (part: string) => boolean;

const id: Form = isUserId;
const like = (pattern: RegExp) => (part: string) => pattern.test(part);
const oneOf =
  (...words: string[]) =>
  (part: string) =>
    isOneOf(part, words);

const SERVED: [kind: MediaKind, parts: Form[], maxMb: number, handling: Handling][] = [
  ["avatars", [id, id], 2, "picture"],
  ["headers", [id, id], 4, "picture"],
  ["groups", [id, id], 2, "picture"],
  ["game-covers", [like(/^[a-z0-9]{2,40}$/)], 1, "picture"],
  ["constellation-icons", [id, id], 2, "picture"],
  ["constellation-banners", [id, id], 2, "picture"],
  ["emoji", [id], 1, "picture"],
  ["bridge-avatars", [like(/^\d{5,25}$/), like(/^(?:a_)?[0-9a-f]{32}$/)], 1, "picture"],
  ["stickers", [id], 2, "picture"],
  ["previews", [id, id], 2, "picture"],
  ["previews", [id, id, like(/^\d{1,10}$/)], 2, "picture"],
  ["attachments", [id, id, oneOf("preview", "full", "poster")], 30, "picture"],
  ["attachments", [id, id, oneOf("voice")], 6, "voice"],
  ["attachments", [id, id, oneOf("video")], 64, "video"],
  ["campfire", [id], 26, "tabletop"],
];

export function serverPathFor(address: URL): MediaTarget | null {
  if (address.search || address.username || address.password || address.port) return null;
  const parts = address.pathname.split("/").slice(1);
  const fits = (forms: Form[]) =>
    forms.length === parts.length && parts.every((part, index) => forms[index]?.(part));

  const row = SERVED.find(([kind, forms]) => kind === address.hostname && fits(forms));
  if (!row) return null;
  const [kind, , maxMb, handling] = row;
  return { path: mediaServerPath(kind, parts), maxBytes: maxMb * MIB, handling };
}
