// What the game master hands to the players.
import { randomUUID } from "node:crypto";
import type { Handout, HandoutWords } from "../../../../bridge/records/tabletop/Handout";
import type { HandoutSummary } from "../../../../bridge/records/tabletop/TableState";
import type { Person } from "../people";
import { invalid, notFound } from "../refusal";
import type { World } from "../world";
import { type Campaign, checkRuns, perCampaign, runs, tellAll } from "./campaign";
import { checkFile } from "./files";

/**
 * Keeps each campaign's handouts in a map by id and shows every member only those that mayRead
 * allows. That one rule decides the list, the reading of a single handout and the news of changes.
 * Writing and changing both end in putHandout, which checks first, then stores, then passes the
 * old and the new handout on, so that each member's news follows from what they could read before
 * and can read now.
 */
const handoutsOf = perCampaign(() => new Map<string, Handout>());

/**
 * The list of names counts only while shared is "some". Under any other value it may stay filled
 * without letting anybody in.
 */
const mayRead = (campaign: Campaign, member: Person, { shared, sharedWith }: Handout): boolean =>
  runs(campaign, member) ||
  shared === "all" ||
  (shared === "some" && sharedWith.includes(member.id));

/**
 * Leaves out the body and the names in sharedWith; a member gets the text through readHandout.
 */
const summaryOf = ({ id, title, imageFileId, shared, updatedAt }: Handout): HandoutSummary => ({
  id,
  title,
  imageFileId,
  shared,
  updatedAt,
});

export const handoutsFor = (campaign: Campaign, member: Person): HandoutSummary[] =>
  [...handoutsOf(campaign).values()]
    .filter((handout) => mayRead(campaign, member, handout))
    .map(summaryOf);

/** Whom it is taken from hears that it is gone, and who never had it hears nothing. */
function tellOfHandout(
  world: World,
  campaign: Campaign,
  old: Handout | null,
  next: Handout | null,
): void {
  tellAll(world, campaign, "campfire:handout", (member) => {
    // If sharing shrinks from "all" to "some" with one player named, that player gets an upsert
    // and the others fall through to the delete below.
    if (next && mayRead(campaign, member, next)) return { op: "upsert", handout: summaryOf(next) };
    return old && mayRead(campaign, member, old) ? { op: "delete", handoutId: old.id } : null;
  });
}

/** Players don't learn who else has it. */
export function readHandout(me: Person, campaign: Campaign, id: string): Handout {
  const handout = handoutsOf(campaign).get(id.toLowerCase());
  // One refusal for both cases, so a player can't tell a handout kept from them from one that
  // doesn't exist.
  if (!handout || !mayRead(campaign, me, handout))
    throw notFound("That handout isn't there anymore.");
  // Players get a copy, because emptying the list on the kept handout would take it away from
  // everybody named there.
  return runs(campaign, me) ? handout : { ...handout, sharedWith: [] };
}

function putHandout(
  world: World,
  me: Person,
  campaign: Campaign,
  old: Handout | null,
  { title, ...words }: HandoutWords,
): Handout {
  checkRuns(campaign, me);
  checkFile(world, me, words.imageFileId);
  if (!title.trim()) throw invalid("Give it a title.");
  // On a change, words also carries the old id and updatedAt, so the new stamp has to come after
  // the spread.
  const next = {
    id: old?.id ?? randomUUID(),
    title: title.trim(),
    ...words,
    updatedAt: world.clock.stamp(),
  };
  handoutsOf(campaign).set(next.id, next);
  tellOfHandout(world, campaign, old, next);
  return next;
}

export const writeHandout = (
  world: World,
  me: Person,
  campaign: Campaign,
  { title, body = "", shared = "gm", sharedWith = [], imageFileId = null }: NewHandout,
): Handout =>
  putHandout(world, me, campaign, null, { title, body, shared, sharedWith, imageFileId });

export type NewHandout = Partial<HandoutWords> & Pick<HandoutWords, "title">;

export function changeHandout(
  world: World,
  me: Person,
  campaign: Campaign,
  id: string,
  changes: Partial<HandoutWords>,
): Handout {
  // A player who may read it gets this far, but checkRuns in putHandout comes before anything is
  // stored.
  const old = readHandout(me, campaign, id);
  return putHandout(world, me, campaign, old, { ...old, ...changes });
}

export function deleteHandout(world: World, me: Person, campaign: Campaign, id: string): void {
  checkRuns(campaign, me);
  const old = readHandout(me, campaign, id);
  handoutsOf(campaign).delete(old.id);
  tellOfHandout(world, campaign, old, null);
}
