// Members of a constellation that are no people: the bots of outside servers, and those of the constellation.
import { addPerson, type Person } from "../../people";
import { randomDigits } from "../../random";
import { invalid } from "../../refusal";
import type { World } from "../../world";
import { type Constellation, membershipOf, tellChanged } from "../constellation";
import { addMember, reseat } from "../members";
import { checkMayGive } from "../staff";

/** What the constellation does by itself goes by this name. */
const TOOL_NAME = "Nimbro";

/** It is online while its server is. */
export function addBot(
  world: World,
  constellation: Constellation,
  displayName: string,
  { roleId = null, bot = "bot" }: { roleId?: string | null; bot?: Person["bot"] } = {},
): Person {
  const person = addPerson(world, { username: `bot-${randomDigits(9)}`, displayName, bot });
  addMember(world, constellation, person);
  membershipOf(constellation, person).roleIds = roleId ? [roleId] : [];
  reseat(world, constellation, [person]);
  tellChanged(world, constellation);
  return person;
}

/** Nobody gives a bot a role that they could not give, nor one that members pick themselves. */
export function checkBotRole(constellation: Constellation, me: Person, roleId: string): void {
  checkMayGive(constellation, me, roleId);
  if (constellation.roles.some(({ id, selfAssign }) => id === roleId && selfAssign))
    throw invalid("Members pick that role themselves.");
}

/** It sees those that it is given, also where people pick them. */
export function showNebulas(
  world: World,
  constellation: Constellation,
  bot: Person,
  nebulaIds: readonly string[],
): void {
  membershipOf(constellation, bot).picked = new Set(nebulaIds);
  reseat(world, constellation, [bot]);
  tellChanged(world, constellation);
}

export const botsIn = ({ members }: Constellation): Person[] =>
  [...members.keys()].filter(({ bot }) => bot);

/** The one that posts for all that is built in. */
export const toolBotIn = (world: World, constellation: Constellation): Person =>
  botsIn(constellation).find(({ bot }) => bot === "tool") ??
  addBot(world, constellation, TOOL_NAME, { bot: "tool" });
