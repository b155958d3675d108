// What the page asks of the server about what a constellation does by itself.
import {
  type SetTool,
  type ToolId,
  type ToolSettings,
  toolsView,
} from "../../../../bridge/records/constellations/BuiltInTools";
import { nothing } from "../../../../bridge/shape";
import { pageCopy } from "../../administration/basics/pageCopy";
import { ask } from "../../basics/request";

export interface NewGiveaway {
  nebulaId: string;
  prize: string;
  winners: number;
  hours: number;
  /** Who may enter; null for everybody. */
  roleId: string | null;
}

const pathOf = (id: string, tool: ToolId) => `/${id}/tools/${tool}`;

export const toolsApi = {
  load: (id: string) => ask(toolsView, "GET", `/${id}/tools`),
  turn: (id: string, tool: ToolId, enabled: boolean) =>
    ask(nothing, "PUT", pathOf(id, tool), { enabled }),
  /** Also switches it on. */
  save: <Tool extends SetTool>(id: string, tool: Tool, settings: ToolSettings[Tool]) =>
    ask(nothing, "PUT", pathOf(id, tool), { enabled: true, settings }),
  /** Puts the buttons of a tool where they belong. */
  post: (id: string, tool: "tickets" | "buttonRoles") =>
    ask(nothing, "POST", `${pathOf(id, tool)}/post`),
  startGiveaway: (id: string, giveaway: NewGiveaway) =>
    ask(nothing, "POST", `/${id}/giveaways`, giveaway),
};

export const builtInTools = pageCopy("built-in tools", toolsApi.load, "constellation:updated");
