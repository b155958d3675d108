// Members enter by a button, and when the time has come some of them win.
import { randomInt } from "node:crypto";
import type { Giveaway } from "../../../../../bridge/records/constellations/BuiltInTools";
import type { Message } from "../../../../../bridge/records/Message";
import { isGiven } from "../../../../../pages/constellations/basics/rights";
import type { NewGiveaway } from "../../../../../pages/constellations/integrations/tools/tools";
import { durationText, HOUR_MS } from "../../clock";
import type { Person } from "../../people";
import { perWorld } from "../../perWorld";
import { conflict, invalid } from "../../refusal";
import type { World } from "../../world";
import { toolBotIn } from "../bots/bots";
import { postWithButtons } from "../bots/buttons";
import { type Constellation, tellChanged } from "../constellation";
import { pickedNebula } from "../nebulas";
import { checkCan } from "../rights";
import { sayIn, toolsIn } from "./kept";

/**
 * One map for each world. The keys are held weakly, so the list can go when its constellation
 * does.
 */
const memory = perWorld(() => new WeakMap<Constellation, Giveaway[]>());

/** Those that are over, too. */
export const giveawaysIn = (world: World, constellation: Constellation): readonly Giveaway[] =>
  memory(world).get(constellation) ?? [];

/**
 * Draws without putting back, so nobody wins twice. With 3 people and a count of 5, length is 3
 * and all of them win. With nobody it is 0 and randomInt isn't called, which would throw for an
 * empty range.
 */
function draw(people: readonly Person[], count: number): Person[] {
  const left = [...people];
  const length = Math.min(count, left.length);
  // Length is fixed beforehand because left shrinks with each splice. From a, b, c an index of 1
  // takes out b, and the next draw is between a and c.
  return Array.from({ length }, () => left.splice(randomInt(left.length), 1)).flat();
}

function resultFor(prize: string, winners: readonly Person[]) {
  if (winners.length === 0) return { body: `Nobody is there to win: ${prize}` };
  const names = new Intl.ListFormat("en").format(winners.map(({ username }) => `@${username}`));
  return { body: `🎉 ${names} won: ${prize}`, mentions: winners.map(({ id }) => id) };
}

/** One that runs goes on to its end, also when no new ones are wanted. */
export function startGiveaway(
  world: World,
  me: Person,
  constellation: Constellation,
  { nebulaId, prize: words, winners, hours, roleId }: NewGiveaway,
): Message {
  checkCan(constellation, me, "manageConstellation");
  if (!toolsIn(world, constellation).on.has("giveaways")) throw conflict("Switch it on first.");
  const prize = words.trim();
  if (!prize) throw invalid("Say what there is to win.");
  const nebula = pickedNebula(constellation, me, nebulaId);
  const role = constellation.roles.find(({ id }) => id === roleId);
  // No roleId means that all members may enter. An id that matches no role is refused, so a
  // giveaway meant for a few can't become open to all by mistake.
  if (roleId && !(role && isGiven(role))) throw invalid("Pick another role.");

  // Looks at the membership as it is at that moment. It is asked when somebody enters and again at
  // the draw.
  const mayWin = (person: Person) => {
    const membership = constellation.members.get(person);
    return !!membership && (!role || membership.roleIds.includes(role.id));
  };
  const entrants = new Set<Person>();
  const endsAt = world.clock.stamp(hours * HOUR_MS);
  // This very object goes into the list in memory, so when end sets endedAt, giveawaysIn shows it
  // as over.
  const giveaway: Giveaway = { prize, endsAt, endedAt: null };

  function enter(person: Person): string {
    if (giveaway.endedAt) return "This giveaway is over.";
    if (!mayWin(person)) return `This one is for “${role?.name}” only.`;
    if (entrants.has(person)) return "You're in already.";
    entrants.add(person);
    return "You're in. Good luck!";
  }

  // Sets endedAt first, so later presses are told that it is over. Who has left or lost the role
  // since entering is sorted out before the draw: of 4 entrants with one gone, 2 winners are drawn
  // from 3. If the nebula has been deleted, no result is posted, but the giveaway still ends and
  // the change is told.
  function end(): void {
    giveaway.endedAt = world.clock.stamp();
    const result = resultFor(prize, draw([...entrants].filter(mayWin), winners));
    if (constellation.nebulas.includes(nebula)) sayIn(world, constellation, nebula, result);
    tellChanged(world, constellation);
  }

  const count = winners === 1 ? "1 winner" : `${winners} winners`;
  // Without a role the last term is undefined and drops out in the filter, so no loose separator
  // is left at the end.
  const terms = [count, `open for ${durationText(hours * HOUR_MS)}`, role && `${role.name} only`];
  const body = `🎁 ${prize}\n${terms.filter(Boolean).join(" · ")}`;
  const buttons = [{ id: "enter", label: "Enter", style: "primary" }];
  const bot = toolBotIn(world, constellation);
  // Posted before it is remembered or scheduled. If posting throws, no giveaway is left in the
  // list without a message to enter by.
  const message = postWithButtons(world, bot, nebula, { body, buttons }, enter);
  // Makes a new list instead of adding to the old one, so a list already handed out by giveawaysIn
  // doesn't grow.
  memory(world).set(constellation, [...giveawaysIn(world, constellation), giveaway]);
  world.clock.at(endsAt, end);
  tellChanged(world, constellation);
  return message;
}
