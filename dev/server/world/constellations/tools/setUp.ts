// What those who run a constellation set about its tools. It asks who may.
import type {
  SetTool,
  ToolId,
  ToolSettings,
} from "../../../../../bridge/records/constellations/BuiltInTools";
import { isGiven } from "../../../../../pages/constellations/basics/rights";
import { ROLE_BUTTONS_MAX } from "../../../../../pages/constellations/integrations/tools/limits";
import type { Person } from "../../people";
import { invalid } from "../../refusal";
import type { World } from "../../world";
import { type Constellation, tellChanged } from "../constellation";
import { listen } from "../happenings";
import { categoryIn } from "../nebulaSettings";
import { pickedNebula } from "../nebulas";
import { checkCan } from "../rights";
import { isPickable } from "../roles";
import { giveawaysIn } from "./giveaways";
import { toolsIn } from "./kept";
import { writeDown } from "./logging";
import { greet } from "./welcome";

const TOOLS: readonly ToolId[] = ["tickets", "welcome", "buttonRoles", "logging", "giveaways"];

export function toolsFor(world: World, me: Person, constellation: Constellation) {
  checkCan(constellation, me, "manageConstellation");
  const { on, settings } = toolsIn(world, constellation);
  // A tool that is off still shows its settings, so it can be switched on again as it was. One
  // never set up, and giveaways, get an empty object.
  const tools = TOOLS.map((id) => [id, { enabled: on.has(id), settings: settings[id] ?? {} }]);
  return { tools: Object.fromEntries(tools), giveaways: giveawaysIn(world, constellation) };
}

/**
 * What only one tool asks of its settings. A tool without an entry passes with the checks that
 * setUpTool makes for all.
 */
const CHECKS: {
  [Tool in SetTool]?: (constellation: Constellation, settings: ToolSettings[Tool]) => void;
} = {
  tickets(constellation, { staffRoleId, categoryId }) {
    const role = constellation.roles.find(({ id }) => id === staffRoleId);
    // A role that members may give themselves would let anybody in with the staff, so selfAssign
    // rules it out.
    const isForStaff = role && isGiven(role) && !role.selfAssign;
    if (staffRoleId && !isForStaff) throw invalid("Pick a role that only staff can have.");
    if (categoryId) categoryIn(constellation, categoryId);
  },
  buttonRoles({ roles }, { roleIds }) {
    // The same test that turnRole makes at each press. Here it keeps wrong roles out of the
    // settings, there it catches roles that have changed since.
    const pickable = roles.filter(isPickable).map(({ id }) => id);
    if (!roleIds.every((id) => pickable.includes(id)))
      throw invalid("Buttons can only give roles that members may pick themselves.");
    // An empty list passes the check above, as every is true for no ids, so it has to be refused
    // here.
    if (roleIds.length === 0 || roleIds.length > ROLE_BUTTONS_MAX)
      throw invalid(`Pick 1 to ${ROLE_BUTTONS_MAX} roles.`);
  },
};

/** One that has never been set up can't be switched on. */
export function turnTool(
  world: World,
  me: Person,
  constellation: Constellation,
  tool: ToolId,
  enabled: boolean,
): void {
  checkCan(constellation, me, "manageConstellation");
  const { on, settings } = toolsIn(world, constellation);
  // Giveaways are let through because they never have settings. Switching off needs none either.
  if (enabled && tool !== "giveaways" && !settings[tool]) throw invalid("Set it up first.");
  if (enabled) on.add(tool);
  else on.delete(tool);
  // Done whichever tool is turned, and also when it goes off. writeDown looks the settings up at
  // each happening, so it stays quiet where logging is off.
  for (const ear of [greet, writeDown]) listen(world, ear);
  tellChanged(world, constellation);
}

export function setUpTool<Tool extends SetTool>(
  world: World,
  me: Person,
  constellation: Constellation,
  tool: Tool,
  settings: ToolSettings[Tool],
  enabled = true,
): void {
  // Everything that can refuse the new settings stands before they are stored, so a failed attempt
  // leaves the old ones in force.
  checkCan(constellation, me, "manageConstellation");
  const kept = toolsIn(world, constellation);
  // Only strings can be blank. Optional values that are null or undefined pass, and so do lists
  // and switches.
  const isBlank = (value: unknown) => typeof value === "string" && !value.trim();
  if (Object.values(settings).some(isBlank)) throw invalid("Write a few words first.");
  pickedNebula(constellation, me, settings.nebulaId, kept.settings[tool]?.nebulaId);
  CHECKS[tool]?.(constellation, settings);
  // Replaces all settings of this tool instead of merging them, and leaves the other tools alone.
  // It has to come before turnTool, which won't switch on a tool without settings.
  Object.assign(kept.settings, { [tool]: settings });
  // Also tells the members of the change. With enabled false the settings are kept and the tool is
  // off.
  turnTool(world, me, constellation, tool, enabled);
}
