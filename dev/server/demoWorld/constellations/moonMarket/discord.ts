/*
 * Connects the market with a make-believe Discord server: registers the bot and its channels,
 * pairs some of them with nebulas, and then has people write and sit in voice there. Pairing goes
 * by channel id, everything later by channel name, so both must agree with the list of channels.
 */
import { DAY_MS } from "../../../world/clock";
import type { Constellation } from "../../../world/constellations/constellation";
import type { Telling } from "../../storyteller";
import { idFor } from "../layOut";

const parent = "The cellar";
const CHANNELS = [
  { id: "101", name: "read-this-first" },
  { id: "102", name: "market-square", parent },
  { id: "103", name: "soup-and-spoons", parent },
  { id: "104", name: "left-shoes", parent },
  { id: "105", name: "The stairs", parent, voice: true },
  { id: "106", name: "Somewhere quieter", parent, voice: true },
];

/** Half of the market happens on Discord. */
export function marketBridge({ server, me, minutesAgo, next }: Telling, market: Constellation) {
  const categoryId = market.categories.find(({ name }) => name === "Stalls")?.id;
  // Uses the nebula if the market has it and otherwise adds it under Stalls. Of the names below,
  // market-square and Under the awning were laid out before; soup, left-shoes and fog-reports are
  // new.
  const nebula = (name: string) =>
    market.nebulas.find((each) => each.name === name) ??
    server.addNebula(market, { id: idFor(market.id, name), name, categoryId });
  const pair = (discordChannelId: string, name: string) =>
    server.pairChannel(me, market, { discordChannelId, nebulaId: nebula(name).id });
  // The bot brings the channels, so it comes before the pairs. Channels 101 and 106 stay unpaired,
  // and fog-reports is made without a channel.
  server.ago(2 * DAY_MS, () => {
    server.addBridgeBot(me, market, { name: "Moon Market Cellar", channels: CHANNELS });
    pair("102", "market-square");
    pair("103", "soup");
    pair("104", "left-shoes");
    pair("105", "Under the awning");
    nebula("fog-reports");
  });
  minutesAgo(94);
  for (const [channel, name, text] of [
    ["soup-and-spoons", "grumbling_gert", "Is the bent spoon still going? Asking for a soup."],
    ["soup-and-spoons", "Pim", "It went. It bent on the way."],
    ["market-square", "grumbling_gert", "We have no fog in the cellar. Is that cheaper?"],
  ] as const)
    next(() => server.sayOnDiscord(market, channel, { name, text }));
  // Its owner has found the right one.
  server.removeDiscordChannel(market, "left-shoes");
  server.makeDiscordChannel(market, { name: "lost-lids", parent });
  const people = ["Pim", "grumbling_gert"].map((name) => ({ name, avatar: null }));
  // The stairs are paired with Under the awning above, and these are the same two who wrote the
  // messages.
  server.joinDiscordVoice(market, "The stairs", people);
}
