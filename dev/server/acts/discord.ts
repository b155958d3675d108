// What happens on Discord, in a server that a constellation is linked to.
import {
  addBridgeBot,
  heardOnDiscord,
  joinDiscordVoice,
  loseBridgeBot,
  makeDiscordChannel,
  pairChannel,
  removeDiscordChannel,
  sayOnDiscord,
} from "../world/constellations/discord/bridge";

export const DISCORD_ACTS = {
  addBridgeBot,
  loseBridgeBot,
  pairChannel,
  makeDiscordChannel,
  removeDiscordChannel,
  joinDiscordVoice,
  sayOnDiscord,
  heardOnDiscord,
};
