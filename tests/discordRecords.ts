import type { DiscordBridge, DiscordPair } from "../bridge/records/constellations/DiscordBridge";
import { aNebula } from "./constellationRecords";

/** Of the channel "general" and the nebula of that name. */
export const aPair = (changes: Partial<DiscordPair> = {}): DiscordPair => ({
  id: "pair",
  discordChannelId: "1",
  discordChannelName: "general",
  nebulaId: aNebula().id,
  paused: false,
  ...changes,
});

export const aBridge = (changes: Partial<DiscordBridge> = {}): DiscordBridge => ({
  guildName: "Newts",
  connectedAt: "2025-03-03T12:00:00.000Z",
  connectedBy: null,
  lost: false,
  pairs: [],
  voicePairs: [],
  settings: { edits: true, files: true, names: true, everyone: false, autoBridge: true },
  newChannels: [],
  ...changes,
});
