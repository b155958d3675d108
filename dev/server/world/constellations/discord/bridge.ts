// What links a constellation with a server on Discord: pairs of channels and nebulas, and a bot that
// carries over what is said in them.
import { randomUUID } from "node:crypto";
import type {
  DiscordBridge,
  DiscordBridgeInfo,
  DiscordChannel,
  DiscordPair,
  DiscordSettings,
} from "../../../../../bridge/records/constellations/DiscordBridge";
import type { DiscordVoiceRoom } from "../../../../../bridge/records/constellations/Voice";
import { forEveryone } from "../../../../../pages/constellations/basics/gates";
import {
  DISCORD_PAIRS_MAX,
  DISCORD_VOICE_PAIRS_MAX,
  matchKey,
  mayPair,
  newNebulaName,
  type PairKind,
} from "../../../../../pages/constellations/integrations/discord/pairing";
import { post } from "../../chats/sending";
import { type Person, userOf } from "../../people";
import { perWorld } from "../../perWorld";
import { randomDigits } from "../../random";
import { conflict, invalid, orNotFound } from "../../refusal";
import { pushToAll } from "../../sessions";
import type { World } from "../../world";
import { addBot, botsIn } from "../bots/bots";
import { type Constellation, type KeptNebula, tellChanged } from "../constellation";
import { addNebula } from "../nebulas";
import { can, checkCan } from "../rights";
import { setDiscordRoom } from "../voice";
import {
  addressOf,
  type Guild,
  type KeptChannel,
  type NewChannel,
  newChannel,
  newGuild,
} from "./guild";

const BOT_NAME = "Nimbro Bridge";

interface KeptPair extends Pick<DiscordPair, "id" | "paused"> {
  channel: KeptChannel;
  nebula: KeptNebula;
}

interface Link {
  guild: Guild;
  by: Person;
  at: string;
  lost: boolean;
  pairs: KeptPair[];
  settings: DiscordSettings;
  /** Those of which somebody has to say what becomes of them. */
  asks: KeptChannel[];
}

const memory = perWorld(() => ({
  links: new WeakMap<Constellation, Link>(),
  /** By the tickets of the pages on which the bot is added. */
  adding: new Map<string, { person: Person; constellation: Constellation }>(),
}));

const NOT_LINKED = "This constellation isn't linked to Discord.";

const linkOf = (world: World, constellation: Constellation): Link =>
  orNotFound(memory(world).links.get(constellation), NOT_LINKED);

const kindOf = ({ voice }: DiscordChannel): PairKind => (voice ? "voice" : "text");

const shownChannel = ({ people, ...channel }: KeptChannel): DiscordChannel => channel;

/** Those whose nebula is still there. */
const pairsIn = ({ nebulas }: Constellation, { pairs }: Link): KeptPair[] =>
  pairs.filter(({ nebula }) => nebulas.includes(nebula));

function bridgeOf(me: Person, constellation: Constellation, link: Link): DiscordBridge {
  const pairsOf = (voice: boolean) =>
    pairsIn(constellation, link)
      .filter(({ channel }) => channel.voice === voice)
      .map(({ id, paused, channel, nebula }) => ({
        ...{ id, paused, nebulaId: nebula.id },
        discordChannelId: channel.id,
        discordChannelName: channel.name,
      }));
  return {
    guildName: link.guild.name,
    connectedAt: link.at,
    connectedBy: userOf(link.by, me),
    lost: link.lost,
    pairs: pairsOf(false),
    voicePairs: pairsOf(true),
    settings: link.settings,
    newChannels: link.asks.map(shownChannel),
  };
}

export function discordFor(
  world: World,
  me: Person,
  constellation: Constellation,
): DiscordBridgeInfo {
  checkCan(constellation, me, "manageConstellation");
  const link = memory(world).links.get(constellation);
  const channels = link?.guild.channels.map(shownChannel) ?? [];
  return {
    available: true,
    bridge: link ? bridgeOf(me, constellation, link) : null,
    channels: channels.filter(({ voice }) => !voice),
    voiceChannels: channels.filter(({ voice }) => voice),
  };
}

/** What members see of it beside their nebulas. */
function show(world: World, constellation: Constellation): void {
  const link = memory(world).links.get(constellation);
  const pairs = link && !link.lost ? pairsIn(constellation, link) : [];
  for (const nebula of constellation.nebulas) {
    const pair = pairs.find((each) => each.nebula === nebula && !each.paused);
    const isShared = link && pair && !pair.channel.voice;
    nebula.sharedWith = isShared ? [`${link.guild.name} on Discord`] : [];
    showVoice(world, constellation, nebula);
  }
  tellChanged(world, constellation);
}

function roomOf(link: Link | undefined, nebula: KeptNebula): DiscordVoiceRoom | null {
  const channel = link?.pairs.find((each) => each.nebula === nebula)?.channel;
  if (!link || link.lost || !channel?.voice) return null;
  return { channelName: channel.name, url: addressOf(link.guild, channel), people: channel.people };
}

function showVoice(world: World, constellation: Constellation, nebula: KeptNebula): void {
  const room = roomOf(memory(world).links.get(constellation), nebula);
  if (room || nebula.discord) setDiscordRoom(world, constellation, nebula, room);
}

/** Opens the page on which the bot is added, and answers its ticket. */
export function startAdding(world: World, me: Person, constellation: Constellation): string {
  checkCan(constellation, me, "manageConstellation");
  const ticket = randomDigits(9);
  memory(world).adding.set(ticket, { person: me, constellation });
  return ticket;
}

/** Somebody has picked a server on that page. Answers whether it was still waiting for that. */
export function finishAdding(world: World, ticket: string): boolean {
  const wish = memory(world).adding.get(ticket);
  if (wish) addBridgeBot(world, wish.person, wish.constellation);
  return memory(world).adding.delete(ticket);
}

/** Links the two. Where the bot had been lost, all is as before. */
export function addBridgeBot(
  world: World,
  me: Person,
  constellation: Constellation,
  { name, channels }: { name?: string; channels?: NewChannel[] } = {},
): void {
  checkCan(constellation, me, "manageConstellation");
  const link = memory(world).links.get(constellation) ?? {
    guild: newGuild(name, channels),
    pairs: [],
    settings: { edits: true, files: true, names: true, everyone: false, autoBridge: true },
    asks: [],
  };
  memory(world).links.set(constellation, {
    ...link,
    ...{ by: me, at: world.clock.stamp(), lost: false },
  });
  show(world, constellation);
}

/** As somebody does on Discord. */
export function loseBridgeBot(world: World, constellation: Constellation): void {
  linkOf(world, constellation).lost = true;
  show(world, constellation);
}

export function unlinkDiscord(world: World, me: Person, constellation: Constellation): void {
  checkCan(constellation, me, "manageConstellation");
  memory(world).links.delete(constellation);
  show(world, constellation);
}

/** One of emoji alone has no key. */
const isSameName = (one: string, other: string): boolean =>
  (matchKey(one) || one) === (matchKey(other) || other);

/** Under the category of the same name, or else the first. */
function nebulaFor(world: World, constellation: Constellation, channel: KeptChannel): KeptNebula {
  const { categories } = constellation;
  const home =
    categories.find(({ name }) => isSameName(name, channel.parent ?? "")) ?? categories[0];
  return addNebula(world, constellation, {
    name: newNebulaName(channel.name, kindOf(channel)),
    kind: kindOf(channel),
    categoryId: home?.id ?? null,
  });
}

function join(
  world: World,
  constellation: Constellation,
  channel: KeptChannel,
  nebula: KeptNebula,
): void {
  const link = linkOf(world, constellation);
  link.pairs.push({ id: randomUUID(), paused: false, channel, nebula });
  link.asks = link.asks.filter((each) => each !== channel);
  show(world, constellation);
}

/** What only some members see stays here. */
const isOpenFor = ({ categories }: Constellation, nebula: KeptNebula, channel: DiscordChannel) =>
  mayPair(nebula, kindOf(channel)) && forEveryone([nebula], categories).length > 0;

export function pairChannel(
  world: World,
  me: Person,
  constellation: Constellation,
  { discordChannelId, nebulaId }: { discordChannelId: string; nebulaId?: string },
): void {
  checkCan(constellation, me, "manageConstellation");
  const link = linkOf(world, constellation);
  const pairs = pairsIn(constellation, link);
  const channel = orNotFound(
    link.guild.channels.find(({ id }) => id === discordChannelId),
    "That channel isn't there anymore.",
  );
  const most = channel.voice ? DISCORD_VOICE_PAIRS_MAX : DISCORD_PAIRS_MAX;
  if (pairs.filter((each) => each.channel.voice === channel.voice).length >= most)
    throw invalid(`Up to ${most} pairs.`);
  if (pairs.some((each) => each.channel === channel))
    throw conflict("That channel is paired already.");
  if (!nebulaId) {
    checkCan(constellation, me, "manageNebulas");
    join(world, constellation, channel, nebulaFor(world, constellation, channel));
    return;
  }
  const nebula = orNotFound(
    constellation.nebulas.find(({ id }) => id === nebulaId),
    "That nebula isn't there anymore.",
  );
  if (!isOpenFor(constellation, nebula, channel)) throw invalid("That nebula can't be bridged.");
  if (pairs.some((each) => each.nebula === nebula))
    throw conflict("That nebula is paired already.");
  join(world, constellation, channel, nebula);
}

/** Null ends it. Nebula and messages stay. */
export function changePair(
  world: World,
  me: Person,
  constellation: Constellation,
  { id, voice }: { id: string; voice: boolean },
  change: Pick<KeptPair, "paused"> | null,
): void {
  checkCan(constellation, me, "manageConstellation");
  const link = linkOf(world, constellation);
  const pair = orNotFound(
    link.pairs.find((each) => each.id === id && each.channel.voice === voice),
    "They aren't paired anymore.",
  );
  if (change) Object.assign(pair, change);
  else link.pairs = link.pairs.filter((each) => each !== pair);
  show(world, constellation);
}

export function changeDiscord(
  world: World,
  me: Person,
  constellation: Constellation,
  change: Partial<DiscordSettings>,
): void {
  checkCan(constellation, me, "manageConstellation");
  Object.assign(linkOf(world, constellation).settings, change);
  tellChanged(world, constellation);
}

const bridgeBotIn = (world: World, constellation: Constellation) =>
  botsIn(constellation).find(({ displayName }) => displayName === BOT_NAME) ??
  addBot(world, constellation, BOT_NAME);

/** Tells those on one side of every pair. */
export function postNote(
  world: World,
  me: Person,
  constellation: Constellation,
  where: "discord" | "nimbro",
): void {
  checkCan(constellation, me, "manageConstellation");
  const link = linkOf(world, constellation);
  const { guild } = link;
  const open = pairsIn(constellation, link).filter(
    ({ channel, paused }) => !channel.voice && !paused,
  );
  for (const { channel, nebula } of open) {
    const there =
      where === "discord" ? `${constellation.name} on Nimbro` : `${guild.name} on Discord`;
    const text = `Messages here are now shared with ${there}.`;
    if (where === "discord") guild.heard.push({ channel: channel.name, text });
    else post(world, bridgeBotIn(world, constellation), nebula.chat, { body: text });
  }
}

export function newChannelsFor(
  world: World,
  me: Person,
  constellation: Constellation,
): DiscordChannel[] {
  checkCan(constellation, me, "manageConstellation");
  return memory(world).links.get(constellation)?.asks.map(shownChannel) ?? [];
}

export function dismissChannel(
  world: World,
  me: Person,
  constellation: Constellation,
  id: string,
): void {
  checkCan(constellation, me, "manageConstellation");
  const link = linkOf(world, constellation);
  link.asks = link.asks.filter((channel) => channel.id !== id);
}

/** One with the name of a free nebula is paired by itself. For any other, whoever runs the bridge is asked. */
export function makeDiscordChannel(
  world: World,
  constellation: Constellation,
  given: NewChannel,
): void {
  const link = linkOf(world, constellation);
  const channel = newChannel(given);
  link.guild.channels.push(channel);
  if (!link.settings.autoBridge || link.lost) return;
  const held = new Set(pairsIn(constellation, link).map(({ nebula }) => nebula));
  const same = constellation.nebulas.find(
    (nebula) =>
      isOpenFor(constellation, nebula, channel) &&
      !held.has(nebula) &&
      isSameName(nebula.name, channel.name),
  );
  if (same) {
    join(world, constellation, channel, same);
    return;
  }
  link.asks.push(channel);
  const keepers = [...constellation.members.keys()].filter((each) =>
    can(constellation, each, "manageConstellation"),
  );
  pushToAll(world, keepers, "discord:newChannel", { constellationId: constellation.id });
}

const channelNamed = (link: Link, name: string): KeptChannel =>
  orNotFound(link.guild.channels.find((channel) => channel.name === name));

/** Its pair stays until somebody here ends it. */
export function removeDiscordChannel(
  world: World,
  constellation: Constellation,
  channelName: string,
): void {
  const link = linkOf(world, constellation);
  const channel = channelNamed(link, channelName);
  link.guild.channels = link.guild.channels.filter((each) => each !== channel);
  link.asks = link.asks.filter((each) => each !== channel);
  show(world, constellation);
}

/** These are then all who talk there. */
export function joinDiscordVoice(
  world: World,
  constellation: Constellation,
  channelName: string,
  people: KeptChannel["people"],
): void {
  const link = linkOf(world, constellation);
  const channel = channelNamed(link, channelName);
  channel.people = people;
  const pair = pairsIn(constellation, link).find((each) => each.channel === channel);
  if (pair) showVoice(world, constellation, pair.nebula);
}

/** Somebody there writes in a channel that is paired. */
export function sayOnDiscord(
  world: World,
  constellation: Constellation,
  channelName: string,
  { name, avatar = null, text }: { name: string; avatar?: string | null; text: string },
): void {
  const link = linkOf(world, constellation);
  const channel = channelNamed(link, channelName);
  const pair = pairsIn(constellation, link).find(
    (each) => each.channel === channel && !each.paused,
  );
  if (!pair || link.lost) return;
  const before = `${name}: `;
  post(world, bridgeBotIn(world, constellation), pair.nebula.chat, {
    body: before + text,
    bridged: { name, avatar, skip: before.length },
  });
}

/** What came over to Discord. */
export const heardOnDiscord = (world: World, constellation: Constellation) =>
  linkOf(world, constellation).guild.heard;
