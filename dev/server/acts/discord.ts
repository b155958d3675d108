// What happens on Discord, in a server that a constellation is linked to.
import { addBridgeBot, pairChannel } from "../world/constellations/discord/bridge";
import {
  heardOnDiscord,
  joinDiscordVoice,
  loseBridgeBot,
  makeDiscordChannel,
  removeDiscordChannel,
  sayOnDiscord,
} from "../world/constellations/discord/onDiscord";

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
