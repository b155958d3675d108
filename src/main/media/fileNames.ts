// A file's name is its sender's choice: it must not pick the folder, hide its ending or name a device.
const LENGTH_MAX = 150;
const HIDDEN_CHARS = /[\p{Cc}\u00ad\u061c\u180e\u200b-\u200f\u202a-\u202e\u2060-\u2069\ufeff]/gu;
const WINDOWS_RESERVED = /^(?:con|prn|aux|nul|com\d|lpt\d)(?:\.|$)/i;

export function safeFileName(raw: string): string {
  const name = (raw.split(/[/\\]/).at(-1) ?? "")
    .normalize("NFC")
    .replace(HIDDEN_CHARS, "")
    .replace(/[:*?"<>|]/g, "_")
    .trim()
    .replace(/^\.+/, "")
    .replace(/(?<![. ])[. ]+$/, "")
    .slice(0, LENGTH_MAX);
  return WINDOWS_RESERVED.test(name) ? `_${name}` : name || "file";
}

/** The server keeps every picture as WebP, whatever it was sent as. */
export function asWebp(name: string): string {
  const dot = name.lastIndexOf(".");
  return `${dot > 0 ? name.slice(0, dot) : name}.webp`;
}
