/*
 * Shows what bots add to a constellation: buttons under messages, commands, and voice channels
 * linked with Discord. The first two scenes use Moon Market, while the others build a club with a
 * bridge bot on the server. That club is built after signing in and before the page flies to it.
 */
import { flyIn, nebulaRow, tile } from "../../app/support/constellation";
import { button } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";
import { openMarket } from "./constellations";

/** A constellation of my own that is linked with a server on Discord, where people talk. */
async function openBridged(props: Props) {
  const { page, server, me } = props;
  const { suki, milo } = await comeHome(props);
  const club = server.createConstellation(me, { name: "Moth Club", accent: "violet" });
  server.addMember(club, [suki, milo]);
  const arrivals = server.addNebula(club, { name: "arrivals" });
  const lamp = server.addNebula(club, { name: "Under the lamp", kind: "voice" });
  // These two sit in the voice nebula on this side, so the lamp has people from both.
  for (const person of [suki, milo]) server.joinVoice(person, club, lamp);

  const attic = server.addNebula(club, { name: "The attic", kind: "voice" });
  const shed = server.addNebula(club, {
    name: "The far shed behind the second pond",
    kind: "voice",
  });
  // A full channel, an empty one, and one with long names, each with the nebula it is paired with.
  // The name serves as the channel's id as well, so it must differ from the others.
  const channels: [name: string, nebulaId: string, people: string[]][] = [
    ["Lounge", lamp.id, ["Ann", "Bo Reed", "cass", "🦋 Dee", "Emil", "Fay"]],
    ["moths-only", attic.id, []],
    ["a-channel-with-a-name-that-goes-on", shed.id, ["Bartholomew the moth whisperer"]],
  ];
  // The bot comes first, with its channels, as the pairs below refer to them by id.
  server.addBridgeBot(me, club, {
    channels: channels.map(([name]) => ({ id: name, name, voice: true })),
  });
  for (const [name, nebulaId, people] of channels) {
    // Paired before anybody joins, channel by channel.
    server.pairChannel(me, club, { discordChannelId: name, nebulaId });
    server.joinDiscordVoice(
      club,
      name,
      people.map((name) => ({ name, avatar: null })),
    );
  }
  server.say(suki, arrivals.chat, "A hawk-moth, on the lamp!");
  await flyIn(page);
  await tile(page, "Moth Club").click();
  await nebulaRow(page, "arrivals").click();
  return club;
}

export const scenes: Scenes = {
  async "bot-buttons"(props) {
    const { page } = props;
    await openMarket(props);
    await button(page, "Ask the mice").click();
    await page.getByText("The mice want a spoon").waitFor();
  },

  async "bot-commands"(props) {
    const { page } = props;
    await openMarket(props);
    // A slash alone is enough to bring up the commands; nothing is sent.
    await page.getByRole("textbox", { name: /^Message/ }).fill("/");
    await page.getByRole("option").first().waitFor();
  },

  "discord-voice": async (props) => void (await openBridged(props)),

  async "discord-voice-daylight"(props) {
    await openBridged(props);
    // A browser sends the storage event to other windows and not to the one that wrote. So it is
    // dispatched by hand, for the page to take up the new look without loading again.
    await props.page.evaluate(() => {
      localStorage.setItem("nimbro.constellationsLook", "daylight");
      dispatchEvent(new Event("storage"));
    });
  },

  async "discord-new-channel"(props) {
    const club = await openBridged(props);
    // Made while the page is open, because the question that the scene waits for is about a
    // channel that has just appeared.
    props.server.makeDiscordChannel(club, { name: "wing-repairs", parent: "After dark" });
    await button(props.page, "Not now").waitFor();
  },
};
