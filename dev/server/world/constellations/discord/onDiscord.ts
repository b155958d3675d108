// What happens on Discord, in a server that a constellation is linked to.
import { post } from "../../chats/sending";
import { orNotFound } from "../../refusal";
import { pushToAll } from "../../sessions";
import type { World } from "../../world";
import type { Constellation } from "../constellation";
import { can } from "../rights";
import { type KeptChannel, type NewChannel, newChannel } from "./guild";
import {
  bridgeBotIn,
  isOpenFor,
  isSameName,
  join,
  type Link,
  linkOf,
  pairsIn,
  pairsLeft,
  show,
  showVoice,
} from "./link";

/** Somebody there puts the bot out. */
export function loseBridgeBot(world: World, constellation: Constellation): void {
  linkOf(world, constellation).lost = true;
  show(world, constellation);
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
  if (same && pairsLeft(constellation, link, channel) > 0) {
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
