// Dice at the table.
import { randomUUID } from "node:crypto";
import type { Roll } from "../../../../bridge/records/tabletop/Roll";
import { throwDice } from "../dice";
import type { Person } from "../people";
import { forbidden, notFound } from "../refusal";
import type { World } from "../world";
import { type Campaign, membersOf, runs, tellAll } from "./campaign";
import { noteTonight } from "./hub/evening";

/**
 * Throws dice for a member, keeps the result with the campaign and decides who gets to see it.
 * throwRoll settles permission, audience and numbers without storing anything; showRoll then
 * stamps, stores and tells, and roll does both at once. maySee is the one test for live news and
 * for older pages alike.
 */
const PAGE = 100;

export const maySee = (campaign: Campaign, member: Person, roll: Roll): boolean => {
  // A roll without a user counts as that of whoever runs the campaign.
  const isMine = roll.userId === member.id || (roll.userId === null && runs(campaign, member));
  if (isMine || roll.visibility === "all") return true;
  // A whisper stays hidden even from whoever runs the campaign, unless they are on its list or
  // threw it.
  return roll.visibility === "whisper"
    ? roll.whisperTo.includes(member.id)
    : runs(campaign, member);
};

export interface RollWishes {
  label?: string;
  characterId?: string;
  visibility?: Roll["visibility"];
  whisperTo?: string[];
}

function checkRollsFor(campaign: Campaign, me: Person, characterId: string): void {
  const character = campaign.characters.get(characterId);
  // Comes before the check for a missing character, so a player hears "isn't yours" in both cases.
  if (!runs(campaign, me) && character?.ownerId !== me.id)
    throw forbidden("That character isn't yours.");
  if (!character) throw notFound("That character isn't there anymore.");
}

/** Some game masters are the only ones who see what players roll. */
function sharedBy(
  campaign: Campaign,
  me: Person,
  { visibility = "all", whisperTo = [] }: RollWishes,
): Pick<Roll, "visibility" | "whisperTo"> {
  // The campaign's setting outranks the wish, whispers included, and the list of ids then ends up
  // empty.
  if (!runs(campaign, me) && campaign.settings.diceVisibility === "gm") visibility = "gm";
  const ids = visibility === "whisper" ? membersOf(campaign).map(({ id }) => id) : [];
  return { visibility, whisperTo: whisperTo.filter((id) => ids.includes(id)) };
}

type Thrown = Omit<Roll, "createdAt">;

/** Nobody hears of it before `showRoll`. */
export function throwRoll(
  world: World,
  me: Person,
  campaign: Campaign,
  expression: string,
  { label, characterId, ...wishes }: RollWishes = {},
): Thrown {
  if (characterId) checkRollsFor(campaign, me, characterId);
  const { visibility, whisperTo } = sharedBy(campaign, me, wishes);
  const { natural, ...thrown } = throwDice(world, expression);
  const { total, breakdown } = thrown;
  return {
    id: randomUUID(),
    userId: me.id,
    characterId: characterId ?? null,
    expression,
    label: label ?? null,
    visibility,
    whisperTo,
    total,
    result: { total, natural, breakdown, label: thrown.label },
  };
}

export function showRoll(world: World, campaign: Campaign, thrown: Thrown): Roll {
  // Stamped when shown, not when thrown.
  const next = { ...thrown, createdAt: world.clock.stamp() };
  // Newest first, so that rollsBefore can cut its page from the front.
  campaign.rolls.unshift(next);
  if (next.result.natural === 20)
    noteTonight(world, campaign, (stats) => {
      stats.crits++;
    });
  tellAll(world, campaign, "campfire:roll", (member) =>
    maySee(campaign, member, next) ? { roll: next } : null,
  );
  return next;
}

export const roll = (
  world: World,
  me: Person,
  campaign: Campaign,
  expression: string,
  wishes?: RollWishes,
): Roll => showRoll(world, campaign, throwRoll(world, me, campaign, expression, wishes));

/**
 * Filters before it cuts, so rolls that a member may not see take no places on the page. The roll
 * stamped exactly "before" is left out.
 */
export const rollsBefore = (campaign: Campaign, me: Person, before: string): Roll[] =>
  campaign.rolls
    .filter((each) => each.createdAt < before && maySee(campaign, me, each))
    .slice(0, PAGE);
