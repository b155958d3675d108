// Which channels of a server on Discord go with which nebulas.
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { cleanNebulaName } from "../../basics/nebulas/nebulaNames";

export const DISCORD_PAIRS_MAX = 10;
export const DISCORD_VOICE_PAIRS_MAX = 10;

export type PairKind = "text" | "voice";

type Named = Pick<Nebula, "id" | "name">;

/** Shorter names have to be the same. */
const LIKENESS_MIN = 4;
/** By how many letters one name may be longer. */
const LIKENESS_MORE = 2;

/** Only what every member sees. */
export const mayPair = (
  { kind, visibility, optional }: Pick<Nebula, "kind" | "visibility" | "optional">,
  pairKind: PairKind,
): boolean =>
  (pairKind === "voice" ? kind === "voice" : kind === "text" || kind === "announcement") &&
  visibility === "everyone" &&
  !optional;

/** The form in which names are compared: letters and digits alone. */
export const matchKey = (name: string): string =>
  name
    .normalize("NFKC")
    .toLowerCase()
    .replace(/[^\p{L}\p{N}]/gu, "");

function isLike(one: string, other: string): boolean {
  const [short, long] = one.length < other.length ? [one, other] : [other, one];
  return (
    short.length >= LIKENESS_MIN &&
    long.startsWith(short) &&
    long.length - short.length <= LIKENESS_MORE
  );
}

/** The first of them with the name of the channel, else the first with nearly that name. */
export function suggestNebula<Each extends Named>(
  channelName: string,
  nebulas: readonly Each[],
  taken: ReadonlySet<string> = new Set(),
): Each | undefined {
  const key = matchKey(channelName);
  if (!key) return undefined;
  const free = nebulas.filter(({ id }) => !taken.has(id));
  return (
    free.find(({ name }) => matchKey(name) === key) ??
    free.find(({ name }) => isLike(matchKey(name), key))
  );
}

/** What a nebula is called that is made for the channel. */
export const newNebulaName = (channelName: string, kind: PairKind): string =>
  cleanNebulaName(channelName, kind) ?? (kind === "voice" ? "Voice" : "discord");
