// What changes the tools. Half of it may work: each call that has worked shows before the next one goes out.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type {
  SetTool,
  ToolId,
  ToolSettings,
} from "../../../../bridge/records/constellations/BuiltInTools";
import { showToast } from "../../../foundation/toast";
import { changerOf } from "../../administration/basics/pageCopy";
import { builtInTools, type NewGiveaway, toolsApi } from "./tools";

/** Null says that the session has ended. */
export type Changed = Promise<ApiResult<unknown> | null>;

const change = changerOf(builtInTools);

export const turnTool = (id: string, tool: ToolId, on: boolean): Changed =>
  change(id, toolsApi.turn(id, tool, on), showToast);

/** Of some tools also posts the message with their buttons. */
export async function saveTool<Tool extends SetTool>(
  id: string,
  tool: Tool,
  settings: ToolSettings[Tool],
): Changed {
  const saved = await change(id, toolsApi.save(id, tool, settings));
  const hasButtons = tool === "tickets" || tool === "buttonRoles";
  return saved?.ok && hasButtons ? change(id, toolsApi.post(id, tool)) : saved;
}

export async function startGiveaway(id: string, isOn: boolean, giveaway: NewGiveaway): Changed {
  // If that is refused, so is the start, which then says why.
  const turned = isOn || (await change(id, toolsApi.turn(id, "giveaways", true)));
  return turned && change(id, toolsApi.startGiveaway(id, giveaway));
}
