// What people find of the constellations that they may join.
import { type Person, userOf } from "../people";
import { isOnline } from "../presence";
import type { World } from "../world";
import { type Constellation, markOf, peopleIn } from "./constellation";
import { linkPreview } from "./joining";

const PAGE = 12;
const SUGGESTIONS_MAX = 3;
const TAGS_MAX = 8;

/**
 * Bots are left out of both counts. `friends` and `joined` depend on who is looking, so the result
 * can't be shared between viewers.
 */
function countsOf(world: World, me: Person, constellation: Constellation) {
  const { members } = constellation;
  const people = peopleIn(constellation);
  return {
    memberCount: people.length,
    onlineCount: people.filter((each) => isOnline(world, each)).length,
    friends: [...me.friends.keys()]
      .filter((each) => members.has(each))
      .map((each) => userOf(each, me)),
    joined: members.has(me),
  };
}

const entryFor = (world: World, me: Person, constellation: Constellation) => ({
  ...markOf(constellation),
  ...countsOf(world, me, constellation),
  description: constellation.description,
  type: constellation.type,
  tags: constellation.tags,
  visibility: constellation.visibility,
  requested: constellation.requests.has(me),
});

/** The largest first. */
const listed = (world: World) =>
  [...world.constellations.values()]
    .filter(({ visibility }) => visibility !== "invite")
    .sort((one, other) => other.members.size - one.members.size);

export function directoryFor(world: World, me: Person, query: URLSearchParams) {
  const words = (query.get("q") ?? "").toLowerCase();
  const [type, tag] = [query.get("type"), query.get("tag")];
  const offset = Number(query.get("offset") ?? 0);
  // Without a search text every constellation passes the first test, since each string contains
  // the empty one. The words may stand anywhere in name, description or a tag, in any case; `type`
  // and `tag` have to match exactly.
  const fits = ({ name, description, tags, ...constellation }: Constellation) =>
    [name, description ?? "", ...tags].some((text) => text.toLowerCase().includes(words)) &&
    (!type || constellation.type === type) &&
    (!tag || tags.includes(tag));
  const all = listed(world).filter(fits);
  // Entries are built for the one page only, as each counts people and friends. With 30 matches
  // and offset 12, this gives the 13th to the 24th, and 30 > 24 says that there are more; at
  // offset 24 the last six come and 30 > 36 ends it.
  const results = all.slice(offset, offset + PAGE).map((each) => entryFor(world, me, each));
  return { results, hasMore: all.length > offset + PAGE };
}

export function discoverFor(world: World, me: Person) {
  // The tags come from all that are listed, joined or not, and a set keeps the order of first
  // appearance: those of the largest constellations come first. Suggestions leave out what the
  // viewer is in already.
  const all = listed(world);
  const suggestions = all.filter(({ members }) => !members.has(me)).slice(0, SUGGESTIONS_MAX);
  return {
    tags: [...new Set(all.flatMap(({ tags }) => tags))].slice(0, TAGS_MAX),
    suggestions: suggestions.map((each) => entryFor(world, me, each)),
  };
}

export function previewFor(world: World, me: Person, code: string) {
  // Takes the constellation out of the preview and puts back chosen fields only. The kept object
  // holds members, bans and requests, which must not go out with it.
  const { constellation, ...link } = linkPreview(world, me, code);
  const { accent } = constellation;
  return {
    ...link,
    constellation: {
      ...markOf(constellation),
      ...countsOf(world, me, constellation),
      accent,
      bannerVersion: constellation.banner?.version ?? null,
    },
  };
}
