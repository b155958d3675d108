// What stands in a table of pairs, and in which order.
import type {
  DiscordBridge,
  DiscordChannel,
  DiscordPair,
} from "../../../../../bridge/records/constellations/DiscordBridge";
import type { Nebula } from "../../../../../bridge/records/constellations/Nebula";
import type { Detail } from "../../../basics/details";
import { forEveryone } from "../../../basics/nebulas/gates";
import { DISCORD_PAIRS_MAX, DISCORD_VOICE_PAIRS_MAX, mayPair, type PairKind } from "../pairing";

/** A channel on Discord. */
export interface Line extends Pick<DiscordChannel, "id" | "name"> {
  pair?: DiscordPair;
  /** Nobody has said yet what becomes of it. */
  isNew: boolean;
}

export interface TableProps {
  kind: PairKind;
  bridge: DiscordBridge;
  /** Those of this kind, and so are the pairs. */
  channels: readonly DiscordChannel[];
  pairs: readonly DiscordPair[];
}

export const PAIRS_MAX: Record<PairKind, number> = {
  text: DISCORD_PAIRS_MAX,
  voice: DISCORD_VOICE_PAIRS_MAX,
};

/** The group of those in no category. */
export const LOOSE: Record<PairKind, string> = { text: "Text channels", voice: "Voice channels" };

/** By category, those that are gone last. */
export function groupsOf({ kind, bridge, channels, pairs }: TableProps): [string, Line[]][] {
  const groups = new Map<string, Line[]>();
  for (const { id, name, parent } of channels) {
    const pair = pairs.find(({ discordChannelId }) => discordChannelId === id);
    const isNew = !pair && bridge.newChannels.some((each) => each.id === id);
    const group = parent || LOOSE[kind];
    groups.set(group, [...(groups.get(group) ?? []), { id, name, pair, isNew }]);
  }
  const there = new Set(channels.map(({ id }) => id));
  const gone = pairs
    .filter(({ discordChannelId }) => !there.has(discordChannelId))
    .map((pair) => ({
      ...{ id: pair.discordChannelId, name: pair.discordChannelName },
      ...{ pair, isNew: false },
    }));
  return gone.length > 0 ? [...groups, ["Not in Discord any more", gone]] : [...groups];
}

/** The nebulas that can still be paired. */
export function freeNebulas(
  { kind, pairs }: Pick<TableProps, "kind" | "pairs">,
  { nebulas, categories }: Pick<Detail, "nebulas" | "categories">,
): Nebula[] {
  const held = new Set(pairs.map(({ nebulaId }) => nebulaId));
  return forEveryone(nebulas, categories).filter(
    (nebula) => mayPair(nebula, kind) && !held.has(nebula.id),
  );
}
