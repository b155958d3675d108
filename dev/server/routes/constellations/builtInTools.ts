/*
 * Routes to set up a constellation's tools, switch them on and off, and set them to work. Four
 * tools are declared through setting, which makes one PUT route for each; giveaways have only a
 * switch there, as prize, winners and hours come with each giveaway started. Posting buttons and
 * starting a giveaway are requests of their own, apart from saving the settings.
 */
import type { SetTool, ToolSettings } from "../../../../bridge/records/constellations/BuiltInTools";
import {
  GIVEAWAY_HOURS,
  GREETING_MAX,
  PRIZE_MAX,
  TICKET_LABEL_MAX,
  TOOL_TEXT_MAX,
  WINNERS_MAX,
} from "../../../../pages/constellations/integrations/tools/limits";
import {
  type Fields,
  flag,
  id,
  listOf,
  nullable,
  number,
  oneOf,
  optional,
  recordOf,
  text,
} from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import { postRoleButtons } from "../../world/constellations/tools/buttonRoles";
import { startGiveaway } from "../../world/constellations/tools/giveaways";
import { setUpTool, toolsFor, turnTool } from "../../world/constellations/tools/setUp";
import { postTicketButton } from "../../world/constellations/tools/tickets";
import { onConstellation } from "./constellation";

const PATH = "/constellations/:id/tools";

/**
 * Tool ties the fields to that tool's own settings type, so a field missing from a declaration
 * below is a type error.
 */
function setting<Tool extends SetTool>(tool: Tool, fields: Fields<ToolSettings[Tool]>): Route {
  // The written-out type keeps the method and path known to the compiler; without it the line
  // would be a plain string. For "welcome" it is PUT /constellations/:id/tools/welcome.
  const line: `PUT ${typeof PATH}/${string}` = `PUT ${PATH}/${tool}`;
  return form(line, { enabled: flag, settings: optional(recordOf(fields)) }, (call) => {
    const { settings, enabled } = call.body;
    // { enabled: false } alone just turns the tool off. When settings come along they have to be
    // whole, as none of the fields declared below is optional.
    if (settings) setUpTool(...onConstellation(call), tool, settings, enabled);
    else turnTool(...onConstellation(call), tool, enabled);
  });
}

/** What a constellation does by itself. */
export const builtInTools: Route[] = [
  api(`GET ${PATH}`, (call) => toolsFor(...onConstellation(call))),
  setting("tickets", {
    nebulaId: id,
    staffRoleId: nullable(id),
    categoryId: nullable(id),
    label: text(TICKET_LABEL_MAX),
    text: text(TOOL_TEXT_MAX),
  }),
  setting("welcome", { nebulaId: id, message: text(GREETING_MAX) }),
  setting("buttonRoles", { nebulaId: id, text: text(TOOL_TEXT_MAX), roleIds: listOf(id) }),
  setting("logging", {
    nebulaId: id,
    joins: flag,
    messages: flag,
    roles: flag,
    moderation: flag,
  }),
  form(`PUT ${PATH}/giveaways`, { enabled: flag }, (call) =>
    turnTool(...onConstellation(call), "giveaways", call.body.enabled),
  ),
  api(`POST ${PATH}/tickets/post`, (call) => {
    // The braces matter: the handler returns nothing, so what the function gives back doesn't
    // become the answer.
    postTicketButton(...onConstellation(call));
  }),
  api(`POST ${PATH}/buttonRoles/post`, (call) => {
    postRoleButtons(...onConstellation(call));
  }),
  form(
    "POST /constellations/:id/giveaways",
    {
      nebulaId: id,
      prize: text(PRIZE_MAX),
      winners: number(1, WINNERS_MAX),
      hours: oneOf(...GIVEAWAY_HOURS),
      roleId: nullable(id),
    },
    (call) => {
      startGiveaway(...onConstellation(call), call.body);
    },
  ),
];
