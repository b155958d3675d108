// What those who run a constellation do about its link with a server on Discord. It asks who may.
import type {
  DiscordBridge,
  DiscordBridgeInfo,
  DiscordChannel,
  DiscordSettings,
} from "../../../../../bridge/records/constellations/DiscordBridge";
import { newNebulaName } from "../../../../../pages/constellations/integrations/discord/pairing";
import { post } from "../../chats/sending";
import { type Person, userOf } from "../../people";
import { perWorld } from "../../perWorld";
import { randomDigits } from "../../random";
import { conflict, invalid, orNotFound } from "../../refusal";
import type { World } from "../../world";
import { type Constellation, type KeptNebula, tellChanged } from "../constellation";
import { addNebula } from "../nebulas";
import { checkCan } from "../rights";
import { type KeptChannel, type NewChannel, newGuild } from "./guild";
import {
  bridgeBotIn,
  isOpenFor,
  isSameName,
  join,
  type KeptPair,
  kindOf,
  type Link,
  linkOf,
  links,
  pairsIn,
  pairsLeft,
  show,
} from "./link";

/** By the tickets of the pages on which the bot is added. */
const adding = perWorld(() => new Map<string, { person: Person; constellation: Constellation }>());

/**
 * Drops `people`, which only the server keeps, before a channel goes out to an app.
 */
const shownChannel = ({ people, ...channel }: KeptChannel): DiscordChannel => channel;

function bridgeOf(me: Person, constellation: Constellation, link: Link): DiscordBridge {
  // Text and voice pairs are kept in one list and split only here, by the kind of their channel.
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
  // Having no link is an ordinary answer here: `bridge` is null and both lists are empty.
  const link = links(world).get(constellation);
  const channels = link?.guild.channels.map(shownChannel) ?? [];
  return {
    available: true,
    bridge: link ? bridgeOf(me, constellation, link) : null,
    channels: channels.filter(({ voice }) => !voice),
    voiceChannels: channels.filter(({ voice }) => voice),
  };
}

/** Opens the page on which the bot is added, and answers its ticket. */
export function startAdding(world: World, me: Person, constellation: Constellation): string {
  checkCan(constellation, me, "manageConstellation");
  const ticket = randomDigits(9);
  // Keeps who asked and for which constellation, because `finishAdding` is given nothing but the
  // ticket.
  adding(world).set(ticket, { person: me, constellation });
  return ticket;
}

/** Somebody has picked a server on that page. Answers whether it was still waiting for that. */
export function finishAdding(world: World, ticket: string): boolean {
  const wish = adding(world).get(ticket);
  // Acts as the person who began. `addBridgeBot` checks their right again, as they may have lost
  // it while the page was open.
  if (wish) addBridgeBot(world, wish.person, wish.constellation);
  // `delete` answers true only if the ticket was there, so a ticket works once: a second try adds
  // nothing and answers false.
  return adding(world).delete(ticket);
}

/** Links the two. Where the bot had been lost, all is as before. */
export function addBridgeBot(
  world: World,
  me: Person,
  constellation: Constellation,
  { name, channels }: { name?: string; channels?: NewChannel[] } = {},
): void {
  checkCan(constellation, me, "manageConstellation");
  // An existing link keeps its guild, pairs, settings and open questions. `name` and `channels`
  // count only where there is none yet.
  const link = links(world).get(constellation) ?? {
    guild: newGuild(name, channels),
    pairs: [],
    settings: { edits: true, files: true, names: true, everyone: false, autoBridge: true },
    asks: [],
  };
  // Spread after the old link, so person and time are always the latest and `lost` is cleared.
  // This puts a new object in the map: a link that was fetched before this call is no longer the
  // kept one, and changes to it may be missed.
  links(world).set(constellation, {
    ...link,
    ...{ by: me, at: world.clock.stamp(), lost: false },
  });
  show(world, constellation);
}

export function unlinkDiscord(world: World, me: Person, constellation: Constellation): void {
  checkCan(constellation, me, "manageConstellation");
  // Pairs, settings and open questions go with the link, and adding the bot again starts from the
  // defaults. The nebulas themselves are not touched here.
  links(world).delete(constellation);
  show(world, constellation);
}

/** Under the category of the same name, or else the first. */
function newNebulaFor(
  world: World,
  constellation: Constellation,
  channel: KeptChannel,
): KeptNebula {
  const { categories } = constellation;
  // Where there are no categories at all, the nebula gets null and stands outside of any.
  const home =
    categories.find(({ name }) => isSameName(name, channel.parent ?? "")) ?? categories[0];
  return addNebula(world, constellation, {
    name: newNebulaName(channel.name, kindOf(channel)),
    kind: kindOf(channel),
    categoryId: home?.id ?? null,
  });
}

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
  // Counts what is left for this channel's kind, and comes before the tests for duplicates: with
  // no pairs left, even a channel that is paired already is refused for that reason.
  if (pairsLeft(constellation, link, channel) <= 0)
    throw invalid("No more pairs of that kind. Unpair something first.");
  if (pairs.some((each) => each.channel === channel))
    throw conflict("That channel is paired already.");
  if (!nebulaId) {
    // Making a nebula takes a second right. It has to be checked before `newNebulaFor` runs, or a
    // refused call would leave an empty nebula behind.
    checkCan(constellation, me, "manageNebulas");
    join(world, constellation, channel, newNebulaFor(world, constellation, channel));
    return;
  }
  const nebula = orNotFound(
    constellation.nebulas.find(({ id }) => id === nebulaId),
    "That nebula isn't there anymore.",
  );
  if (!isOpenFor(constellation, nebula, channel)) throw invalid("That nebula can't be bridged.");
  // Together with the test of the channel above, this keeps pairs one to one: no channel and no
  // nebula is in two of them.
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
  // Both id and kind have to fit. The id of a voice pair that is asked for as a text pair is not
  // found.
  const pair = orNotFound(
    link.pairs.find((each) => each.id === id && each.channel.voice === voice),
    "They aren't paired anymore.",
  );
  // A pause is written into the kept pair, so whoever holds that object sees it at once. Ending
  // builds a new list without the pair.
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
  // Changes the kept settings in place. Those that are not named in `change` stay as they are.
  Object.assign(linkOf(world, constellation).settings, change);
  tellChanged(world, constellation);
}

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
  // Voice pairs have no messages to share, and paused ones share none for now, so neither gets the
  // note.
  const open = pairsIn(constellation, link).filter(
    ({ channel, paused }) => !channel.voice && !paused,
  );
  for (const { channel, nebula } of open) {
    // The note names the other side. Under "discord" it speaks of the constellation on Nimbro, and
    // under "nimbro" of the guild on Discord.
    const there =
      where === "discord" ? `${constellation.name} on Nimbro` : `${guild.name} on Discord`;
    const text = `Messages here are now shared with ${there}.`;
    // On the Discord side the note is only added to what the guild has heard, under the channel's
    // name. On this side it is an ordinary message by the bridge's bot, so it goes through `post`.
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
  // Without a link there is nothing to ask about, so this answers an empty list.
  return links(world).get(constellation)?.asks.map(shownChannel) ?? [];
}

export function dismissChannel(
  world: World,
  me: Person,
  constellation: Constellation,
  id: string,
): void {
  checkCan(constellation, me, "manageConstellation");
  const link = linkOf(world, constellation);
  // Only the question goes; the channel stays in the guild and can still be paired. An id that is
  // not among them changes nothing.
  link.asks = link.asks.filter((channel) => channel.id !== id);
}
