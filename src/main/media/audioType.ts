const holdsAt = (bytes: Uint8Array, start: number, mark: string): boolean =>
  String.fromCharCode(...bytes.subarray(start, start + mark.length)) === mark;

/** The server keeps a voice note as a plain file, so its first bytes have to say what it is. */
export function audioType(bytes: Uint8Array): string | null {
  if (holdsAt(bytes, 0, "\x1a\x45\xdf\xa3")) return "audio/webm";
  if (holdsAt(bytes, 0, "OggS")) return "audio/ogg";
  if (bytes.length >= 12 && holdsAt(bytes, 4, "ftyp")) return "audio/mp4";
  return null;
}
