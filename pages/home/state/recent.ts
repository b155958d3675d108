// The places that I went to last, for the quick switcher. Only one user's are kept.
import { id, listOf, oneOf, orNull, shape } from "../../../bridge/shape";
import { readStored, writeStored } from "../../foundation/storage";
import { usePlace } from "./place";

const KEY = "nimbro.quickRecent";
export const RECENT_MAX = 6;

export interface RecentPlace {
  kind: "chat" | "constellation";
  id: string;
}

const cleanStored = orNull(
  shape({
    userId: id,
    places: listOf(shape<RecentPlace>({ kind: oneOf("chat", "constellation"), id })),
  }),
);

/** The newest first. A place may be gone by now. */
export function readRecent(userId: string): RecentPlace[] {
  const stored = cleanStored(readStored(KEY));
  return stored?.userId === userId ? stored.places : [];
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
