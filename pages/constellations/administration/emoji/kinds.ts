// What differs between emoji and stickers.
import { cleanEmojiName, EMOJI_NAME_MAX } from "../../../foundation/emoji/custom/names";
import { photoReader } from "../../../foundation/photos/readPhoto";
import { cut } from "../../../foundation/text/cut";

const KIB = 1024;
const STICKER_NAME_MAX = 30;

const wrongType = "Use a PNG, JPG, GIF or WebP.";

export const EMOJI = {
  id: "emoji",
  kind: "emoji",
  label: "Emoji",
  upload: "Upload emoji",
  title: "New emoji",
  add: "Add emoji",
  none: "No emoji yet. Members can use them in any chat on Nimbro, for free.",
  rules: "Emoji up to 512 KB, shown at 128 px; names are 2–32 letters, numbers or _.",
  readFile: photoReader({
    wrongType,
    tooBig: "Emoji can be up to 512 KB.",
    maxBytes: 512 * KIB,
  }),
  /** As it goes out; undefined for one that won't do. */
  nameOf: cleanEmojiName,
  /** What a file is called at first. */
  proposed: (base: string) => cleanEmojiName(base) ?? "",
  shown: (name: string) => `:${name}:`,
  /** With its colons. */
  fieldMax: EMOJI_NAME_MAX + 2,
  /** What the name becomes. Whoever deletes the last colon means the letter before it. */
  typed: (shown: string, name: string) =>
    shown === `:${name}` ? name.slice(0, -1) : shown.replaceAll(":", ""),
} as const;

export const STICKER = {
  id: "stickers",
  kind: "sticker",
  label: "Stickers",
  upload: "Upload a sticker",
  title: "New sticker",
  add: "Add sticker",
  none: "No stickers yet. Upload a picture, or a photo with its background cut out.",
  rules: "Stickers up to 2 MB, shown at 320 px.",
  readFile: photoReader({
    wrongType,
    tooBig: "Stickers can be up to 2 MB.",
    maxBytes: 2 * KIB * KIB,
  }),
  nameOf: (typed: string) => (typed.trim() ? typed : undefined),
  proposed: (base: string) => cut(base, STICKER_NAME_MAX),
  shown: (name: string) => name,
  fieldMax: STICKER_NAME_MAX,
  typed: (shown: string) => shown,
} as const;

export type Kind = typeof EMOJI | typeof STICKER;

/** Without its last extension. */
export const baseOf = (fileName: string): string => fileName.replace(/\.[^.]*$/, "");
