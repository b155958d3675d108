// A server on Discord, as far as the bot that carries messages over sees it.
import type { DiscordChannel } from "../../../../../bridge/records/constellations/DiscordBridge";
import type { DiscordVoiceRoom } from "../../../../../bridge/records/constellations/Voice";
import { randomDigits } from "../../random";

export interface KeptChannel extends DiscordChannel {
  /** Who talks there. */
  people: DiscordVoiceRoom["people"];
}

export interface Guild {
  id: string;
  name: string;
  channels: KeptChannel[];
  /** What came over from here, the oldest first. */
  heard: { channel: string; text: string }[];
}

const ID_LENGTH = 12;

export type NewChannel = Pick<DiscordChannel, "name"> & Partial<DiscordChannel>;

export const newChannel = (given: NewChannel): KeptChannel => ({
  id: randomDigits(ID_LENGTH),
  voice: false,
  people: [],
  ...given,
});

const USUAL: NewChannel[] = [
  { name: "welcome" },
  { name: "general", parent: "Talk" },
  { name: "off-topic", parent: "Talk" },
  { name: "Lounge", parent: "Talk", voice: true },
];

export const newGuild = (name = "The Other Side", channels = USUAL): Guild => ({
  id: randomDigits(ID_LENGTH),
  name,
  channels: channels.map(newChannel),
  heard: [],
});

export const addressOf = ({ id }: Guild, channel: KeptChannel): string =>
  `https://discord.com/channels/${id}/${channel.id}`;
