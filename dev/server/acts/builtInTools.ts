// What a constellation does by itself, and what members do about it.
import { pressButton } from "../world/constellations/bots/buttons";
import { postRoleButtons } from "../world/constellations/tools/buttonRoles";
import { startGiveaway } from "../world/constellations/tools/giveaways";
import { setUpTool, turnTool } from "../world/constellations/tools/setUp";
import { postTicketButton } from "../world/constellations/tools/tickets";

export const TOOL_ACTS = {
  setUpTool,
  turnTool,
  postTicketButton,
  postRoleButtons,
  startGiveaway,
  pressButton,
};
