// The places that I went to last, for the quick switcher. Only one user's are kept.
import { readStored, writeStored } from "../../foundation/storage";
import { usePlace } from "./place";

const KEY = "nimbro.quickRecent";
export const RECENT_MAX = 6;

export interface RecentPlace {
  kind: "chat" | "constellation";
  id: string;
}

/** The newest first. A place may be gone by now. */
export function readRecent(userId: string): RecentPlace[] {
  const stored = readStored(KEY) as { userId?: unknown; places?: unknown } | null;
  if (stored?.userId !== userId || !Array.isArray(stored.places)) return [];
  return stored.places.filter((place) => typeof place?.id === "string");
}

export function noteRecent(userId: string, place: RecentPlace): void {
  const others = readRecent(userId).filter(
    ({ kind, id }) => kind !== place.kind || id !== place.id,
  );
  writeStored(KEY, { userId, places: [place, ...others].slice(0, RECENT_MAX) });
}

/** Notes each chat that opens, by whatever way. */
export const startRecent = (userId: string) =>
  usePlace.subscribe(({ openChatId: id }, before) => {
    if (id && id !== before.openChatId) noteRecent(userId, { kind: "chat", id });
  });
