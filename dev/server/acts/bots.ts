// What the servers behind bots do.
import { addBot } from "../world/constellations/bots/bots";
import { postWithButtons } from "../world/constellations/bots/buttons";
import { offerCommands } from "../world/constellations/bots/commands";

export const BOT_ACTS = { addBot, postWithButtons, offerCommands };
