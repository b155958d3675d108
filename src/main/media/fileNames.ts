// A file's name is its sender's choice: it must not pick the folder, hide its ending or name a device.
import { isMac, isWindows } from "../basics/platform";

const LENGTH_MAX = 150;
/** Linux counts bytes, up to 255. One is left for the "_" of a reserved name. */
const BYTES_MAX = isMac || isWindows ? Infinity : 254;
/** Of a name too long: what looks like an ending, and not like the rest of a sentence. */
const ENDING = /\.[^. ]{1,16}$/u;
const HIDDEN_CHARS = /[\p{Cc}\u00ad\u061c\u180e\u200b-\u200f\u202a-\u202e\u2060-\u2069\ufeff]/gu;
const WINDOWS_RESERVED = /^(?:con|prn|aux|nul|com\d|lpt\d)(?:\.|$)/i;

export function safeFileName(raw: string): string {
  const name = shorten(
    (raw.split(/[/\\]/).at(-1) ?? "")
      .normalize("NFC")
      .replace(HIDDEN_CHARS, "")
      .replace(/[:*?"<>|]/g, "_")
      .trim()
      .replace(/^\.+/, "")
      .replace(/(?<![. ])[. ]+$/, ""),
  );
  return WINDOWS_RESERVED.test(name) ? `_${name}` : name || "file";
}

const fits = (name: string): boolean =>
  name.length <= LENGTH_MAX && Buffer.byteLength(name) <= BYTES_MAX;

/** Keeps the ending, and cuts between what people see as characters: an emoji stays whole. */
function shorten(name: string): string {
  if (fits(name)) return name;
  const ending = ENDING.exec(name)?.[0] ?? "";
  const stem = name.slice(0, name.length - ending.length);
  let kept = "";
  for (const { segment } of new Intl.Segmenter().segment(stem)) {
    if (!fits(kept + segment + ending)) break;
    kept += segment;
  }
  return (kept.trimEnd() || "file") + ending;
}

/** The server keeps every picture as WebP, whatever it was sent as. */
export function asWebp(name: string): string {
  const dot = name.lastIndexOf(".");
  return `${dot > 0 ? name.slice(0, dot) : name}.webp`;
}
