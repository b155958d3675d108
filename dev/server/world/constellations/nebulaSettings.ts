// What those who run a constellation make of its nebulas and categories. It asks who may.
import { randomUUID } from "node:crypto";
import type { Category } from "../../../../bridge/records/constellations/ConstellationDetail";
import type { ForumSettings, ForumTag } from "../../../../bridge/records/constellations/Forum";
import type { Gate, NebulaKind } from "../../../../bridge/records/constellations/Nebula";
import {
  CATEGORY_NAME_MAX,
  NEBULA_NAME_MAX,
} from "../../../../pages/constellations/basics/choices";
import { FORUM_TAGS_MAX } from "../../../../pages/constellations/basics/forum/forumDraft";
import {
  cleanNebulaName,
  INVISIBLE,
} from "../../../../pages/constellations/basics/nebulas/nebulaNames";
import type { Person } from "../people";
import { invalid, orNotFound } from "../refusal";
import type { World } from "../world";
import { type Constellation, type KeptNebula, tellChanged } from "./constellation";
import { reseat } from "./members";
import { addCategory, addNebula, changeNebula, removeNebula } from "./nebulas";
import { note } from "./nightWatch/log";
import { checkCan } from "./rights";

/**
 * Cleans and checks what people want to change about nebulas, forums and categories, then carries
 * it out. Each change asks for `manageNebulas` first. Nebulas are added, changed and removed
 * through helpers, but categories are edited and deleted right here, so those two functions must
 * call `reseat` themselves to bring the seats in line with who may see what, and then
 * `tellChanged`. A name of which nothing is left after cleaning is refused.
 */
function nebulaNameFrom(raw: string, kind: NebulaKind): string {
  const name = cleanNebulaName(raw, kind);
  if (!name) throw invalid(`Nebula names need 1 to ${NEBULA_NAME_MAX} letters or numbers.`);
  return name;
}

function categoryNameFrom(raw: string): string {
  // The length is measured after this, so spaces at the ends or in a row don't count: "  Art
  // club " becomes "Art club", with 8 characters.
  const name = raw.normalize("NFKC").replace(INVISIBLE, "").trim().replace(/\s+/g, " ");
  if (!name || name.length > CATEGORY_NAME_MAX)
    throw invalid(`Category names need 1 to ${CATEGORY_NAME_MAX} characters.`);
  return name;
}

/** New tags have no ids yet. */
type GivenForum = Omit<ForumSettings, "tags"> & {
  tags: (Omit<ForumTag, "id"> & { id?: string })[];
};

/** Signals keep the tags that stay. */
function forumFrom(given: Partial<GivenForum>, old: ForumSettings | null): ForumSettings {
  // A new forum has no old settings and starts from these. When `given` has no tags, the old ones
  // go through the same steps and keep their ids.
  const before = old ?? { guidelines: null, requireTag: false, sort: "activity", tags: [] };
  const tags = (given.tags ?? before.tags).map(({ id, name, color, staffOnly }) => {
    // With a tag "Bug" under id a, both a given id a with the name "Bugs" and a given "Bug"
    // without an id keep a. An id that isn't known here is not taken over but replaced by a fresh
    // one.
    const known = before.tags.find((tag) => (id ? tag.id === id : tag.name === name));
    return { id: known?.id ?? randomUUID(), name: name.trim(), color, staffOnly };
  });
  // Compared trimmed and without regard to capitals: "Bug" and "bug " leave one name for two tags,
  // which is refused.
  const names = new Set(tags.map(({ name }) => name.toLowerCase()));
  if (tags.length > FORUM_TAGS_MAX) throw invalid(`Up to ${FORUM_TAGS_MAX} tags.`);
  if (names.has("") || names.size < tags.length) throw invalid("Each tag needs a name of its own.");
  // `tags` comes last, or the given ones without ids would replace those just made.
  return { ...before, ...given, tags };
}

export function createNebula(
  world: World,
  me: Person,
  constellation: Constellation,
  {
    forum,
    ...given
  }: Pick<KeptNebula, "name" | "kind" | "categoryId"> & {
    forum?: Partial<GivenForum>;
  },
): void {
  checkCan(constellation, me, "manageNebulas");
  // Throws when the category has gone meanwhile. Without a category the nebula lies loose.
  if (given.categoryId) categoryIn(constellation, given.categoryId);
  addNebula(world, constellation, {
    ...given,
    name: nebulaNameFrom(given.name, given.kind),
    forum: given.kind === "forum" ? forumFrom(forum ?? {}, null) : null,
  });
}

/**
 * The kind can't be changed here, and the category is changed by `arrange`.
 */
type NebulaChanges = Partial<
  Pick<
    KeptNebula,
    | "name"
    | "topic"
    | "readOnly"
    | "visibility"
    | "roleIds"
    | "threadsStaffOnly"
    | "threadCloseDays"
    | "stageSpeakerLimit"
  > & { forum: GivenForum }
>;

export function editNebula(
  world: World,
  me: Person,
  constellation: Constellation,
  nebula: KeptNebula,
  { name, forum, ...changes }: NebulaChanges,
): void {
  checkCan(constellation, me, "manageNebulas");
  // A name or forum that isn't given adds no key at all. Forum settings for another kind of nebula
  // are dropped silently.
  changeNebula(world, constellation, nebula, {
    ...changes,
    ...(name !== undefined && { name: nebulaNameFrom(name, nebula.kind) }),
    ...(forum && nebula.kind === "forum" && { forum: forumFrom(forum, nebula.forum) }),
  });
}

export function deleteNebula(
  world: World,
  me: Person,
  constellation: Constellation,
  nebula: KeptNebula,
): void {
  checkCan(constellation, me, "manageNebulas");
  removeNebula(world, constellation, nebula);
  // The nebula is out of the constellation by now, so the log is given its name.
  const details = { name: nebula.name };
  note(world, constellation, { action: "nebula_deleted", actor: me, nebula, details });
}

export const categoryIn = ({ categories }: Constellation, id: string): Category =>
  orNotFound(
    categories.find((category) => category.id === id.toLowerCase()),
    "That category isn't there anymore.",
  );

export function createCategory(
  world: World,
  me: Person,
  constellation: Constellation,
  name: string,
): void {
  checkCan(constellation, me, "manageNebulas");
  addCategory(world, constellation, categoryNameFrom(name));
}

export function editCategory(
  world: World,
  me: Person,
  constellation: Constellation,
  category: Category,
  { name, ...gate }: Partial<Gate & { name: string }>,
): void {
  checkCan(constellation, me, "manageNebulas");
  // `categoryNameFrom` runs before anything is assigned, so a bad name leaves the gate as it was
  // too. Without a name, `Object.assign` skips the false.
  Object.assign(category, gate, name !== undefined && { name: categoryNameFrom(name) });
  reseat(world, constellation);
  tellChanged(world, constellation);
}

/** Its nebulas go to the one named General. Where there is none, they lie loose. */
export function deleteCategory(
  world: World,
  me: Person,
  constellation: Constellation,
  category: Category,
): void {
  checkCan(constellation, me, "manageNebulas");
  // Taken out before the search for General, or deleting General itself would send its nebulas
  // back to the category that is going.
  constellation.categories = constellation.categories.filter((each) => each !== category);
  const general = constellation.categories.find(
    ({ name }) => name.trim().toLowerCase() === "general",
  );
  for (const nebula of constellation.nebulas)
    if (nebula.categoryId === category.id) nebula.categoryId = general?.id ?? null;
  const details = { name: category.name };
  note(world, constellation, { action: "category_deleted", actor: me, details });
  // Has to follow the moves, so that seats are worked out with the nebulas in their new places.
  reseat(world, constellation);
  tellChanged(world, constellation);
}
