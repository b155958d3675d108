// What the pieces that ask the server hear in the gallery.
import { REFUSED } from "../../bridge/records/ApiResult";
import type { EmojiOrigin, EmojiSet } from "../foundation/emoji/custom/api";

/**
 * The number is padded to twelve digits to fill a UUID's last group: `id(12)` ends in
 * `000000000012`.
 */
const id = (number: number) => `00000000-0000-4000-8000-${String(number).padStart(12, "0")}`;

export const DUSK = { id: id(1), name: "dusk", outside: true };
export const HILLS = { id: id(2), name: "quiet_hills", outside: true };

const constellation = { id: id(3), name: "night walkers", public: true };
const sets: EmojiSet[] = [{ constellation, emoji: [DUSK, HILLS], stickers: [] }];
const origins: EmojiOrigin[] = [
  { ...DUSK, constellation, member: false },
  { ...HILLS, constellation: null, member: true },
];

/** A constellation, and a nebula of it whose posts go and come. */
export const FOLLOWED = { id: id(4), nebulaId: id(5) };
/**
 * The two parties get the follow ids 10 and 11 and the constellation ids 20 and 21, clear of the
 * single numbers used around them.
 */
const followers = [
  { name: "Moss Radio", color: "violet", nebulaName: "static" },
  { name: "Kite Club", color: "lagoon", nebulaName: "wind-reports" },
].map((party, at) => ({ followId: id(10 + at), constellationId: id(20 + at), ...party }));
const follow = { followId: id(12), targetNebulaId: FOLLOWED.nebulaId };
const follows = [{ ...follow, sourceName: "Inkwell", sourceNebulaName: "a-drawing-a-day" }];

/**
 * A path must match its key to the letter: with a query added, it would not be found. The
 * `unknown` key type lets a path be looked up without a check of its type first.
 */
const BY_PATH = new Map<unknown, unknown>([
  [`/constellations/${FOLLOWED.id}/nebulas/${FOLLOWED.nebulaId}/followers`, { followers }],
  [`/constellations/${FOLLOWED.id}/follows`, { follows }],
  ["/emoji/mine", { sets }],
  ["/constellations/1/join", { requested: true }],
  ...origins.map((origin) => [`/emoji/${origin.id}/info`, origin] as const),
]);

/**
 * The channel is judged first, and the path counts only if neither test matches. The method is
 * ignored, so reading and writing one path give the same answer. A path without an entry gives
 * null.
 */
export async function sampleAnswer(channel: string, _method: unknown, path: unknown) {
  if (channel.startsWith("conversations:")) return REFUSED;
  if (channel === "updates:status") return "0.14.0";
  return BY_PATH.has(path) ? { ok: true, data: BY_PATH.get(path) } : null;
}
