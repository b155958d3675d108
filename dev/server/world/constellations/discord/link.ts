// The link itself: pairs of channels and nebulas, what members see of them, and the bot that writes here.
import { randomUUID } from "node:crypto";
import type {
  DiscordChannel,
  DiscordPair,
  DiscordSettings,
} from "../../../../../bridge/records/constellations/DiscordBridge";
import type { DiscordVoiceRoom } from "../../../../../bridge/records/constellations/Voice";
import { forEveryone } from "../../../../../pages/constellations/basics/nebulas/gates";
import {
  DISCORD_PAIRS_MAX,
  DISCORD_VOICE_PAIRS_MAX,
  matchKey,
  mayPair,
  type PairKind,
} from "../../../../../pages/constellations/integrations/discord/pairing";
import type { Person } from "../../people";
import { perWorld } from "../../perWorld";
import { orNotFound } from "../../refusal";
import type { World } from "../../world";
import { addBot, botsIn } from "../bots/bots";
import { type Constellation, type KeptNebula, tellChanged } from "../constellation";
import { setDiscordRoom } from "../voice";
import { addressOf, type Guild, type KeptChannel } from "./guild";

/**
 * Holds what ties a constellation to a guild on Discord and works out from it what its nebulas
 * show. A link is found through its world and then its constellation. Its pairs point at the
 * channel and nebula objects themselves, so everything here compares by identity. After pairs or
 * the lost flag change, show has to run: it works out each nebula's sharedWith and voice room
 * anew, then tells of the change once.
 */
const BOT_NAME = "Nimbro Bridge";

export interface KeptPair extends Pick<DiscordPair, "id" | "paused"> {
  channel: KeptChannel;
  nebula: KeptNebula;
}

export interface Link {
  guild: Guild;
  by: Person;
  at: string;
  /**
   * A lost link keeps its guild and its pairs. Nebulas just stop showing them while this is set.
   */
  lost: boolean;
  pairs: KeptPair[];
  settings: DiscordSettings;
  /** Those of which somebody has to say what becomes of them. */
  asks: KeptChannel[];
}

export const links = perWorld(() => new WeakMap<Constellation, Link>());

export const linkOf = (world: World, constellation: Constellation): Link =>
  orNotFound(links(world).get(constellation), "This constellation isn't linked to Discord.");

export const kindOf = ({ voice }: DiscordChannel): PairKind => (voice ? "voice" : "text");

/** Those whose nebula is still there. */
export const pairsIn = ({ nebulas }: Constellation, { pairs }: Link): KeptPair[] =>
  pairs.filter(({ nebula }) => nebulas.includes(nebula));

/** How many more channels of that kind can be paired. */
export function pairsLeft(
  constellation: Constellation,
  link: Link,
  { voice }: DiscordChannel,
): number {
  // Paused pairs take up room too, while those whose nebula is gone give theirs back. Text and
  // voice are counted apart, each against its own maximum.
  const made = pairsIn(constellation, link).filter(({ channel }) => channel.voice === voice);
  return (voice ? DISCORD_VOICE_PAIRS_MAX : DISCORD_PAIRS_MAX) - made.length;
}

/** What members see of it beside their nebulas. */
export function show(world: World, constellation: Constellation): void {
  const link = links(world).get(constellation);
  const pairs = link && !link.lost ? pairsIn(constellation, link) : [];
  for (const nebula of constellation.nebulas) {
    // A paused pair counts as none here, so its nebula's sharedWith is emptied.
    const pair = pairs.find((each) => each.nebula === nebula && !each.paused);
    const isShared = link && pair && !pair.channel.voice;
    // Only text channels are named here, as in "The Other Side on Discord". A paired voice channel
    // shows through showVoice instead.
    nebula.sharedWith = isShared ? [`${link.guild.name} on Discord`] : [];
    showVoice(world, constellation, nebula);
  }
  tellChanged(world, constellation);
}

function roomOf(link: Link | undefined, nebula: KeptNebula): DiscordVoiceRoom | null {
  const channel = link?.pairs.find((each) => each.nebula === nebula)?.channel;
  // Null stands for no room to show: no link, a lost one, no pair for this nebula, or a pair with
  // a text channel.
  if (!link || link.lost || !channel?.voice) return null;
  return { channelName: channel.name, url: addressOf(link.guild, channel), people: channel.people };
}

export function showVoice(world: World, constellation: Constellation, nebula: KeptNebula): void {
  const room = roomOf(links(world).get(constellation), nebula);
  // A null room is passed on only where one was shown before, to clear it. Nebulas that never had
  // one are left alone.
  if (room || nebula.discord) setDiscordRoom(world, constellation, nebula, room);
}

/** One of emoji alone has no key. */
export const isSameName = (one: string, other: string): boolean =>
  (matchKey(one) || one) === (matchKey(other) || other);

/**
 * Checks neither room nor kind, so callers ask isOpenFor and pairsLeft first, as
 * makeDiscordChannel does.
 */
export function join(
  world: World,
  constellation: Constellation,
  channel: KeptChannel,
  nebula: KeptNebula,
): void {
  const link = linkOf(world, constellation);
  link.pairs.push({ id: randomUUID(), paused: false, channel, nebula });
  // Once paired, the channel needs no answer from anybody.
  link.asks = link.asks.filter((each) => each !== channel);
  show(world, constellation);
}

/** What only some members see stays here. */
export const isOpenFor = (
  { categories }: Constellation,
  nebula: KeptNebula,
  channel: DiscordChannel,
) => mayPair(nebula, kindOf(channel)) && forEveryone([nebula], categories).length > 0;

/**
 * The bot is known by its display name alone, and is added only when no bot here bears it.
 */
export const bridgeBotIn = (world: World, constellation: Constellation) =>
  botsIn(constellation).find(({ displayName }) => displayName === BOT_NAME) ??
  addBot(world, constellation, BOT_NAME);
