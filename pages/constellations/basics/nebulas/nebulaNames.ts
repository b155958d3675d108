import type { NebulaKind } from "../../../../bridge/records/constellations/Nebula";
import { NEBULA_NAME_MAX } from "../choices";

/** Control characters, and marks that nobody sees. */
export const INVISIBLE =
  /[\p{Cc}\u00ad\u061c\u180e\u200b-\u200f\u202a-\u202e\u2060-\u2069\ufeff]/gu;

/** Rooms to talk in have plain names, all others one that can follow a "#". Null for what is none. */
export function cleanNebulaName(raw: string, kind: NebulaKind): string | null {
  const shown = raw.normalize("NFKC").replace(INVISIBLE, "").trim();
  const name =
    kind === "voice"
      ? shown.replace(/\s+/g, " ")
      : shown
          .toLowerCase()
          .replace(/\s+/g, "-")
          .replace(/[^\p{L}\p{N}_-]/gu, "")
          .replace(/-{2,}/g, "-")
          .replace(/^-|-$/g, "");
  return name && [...name].length <= NEBULA_NAME_MAX ? name : null;
}
