// Announcements that one constellation takes over from another: each new post is copied.
import { randomUUID } from "node:crypto";
import type {
  FollowEntry,
  FollowerEntry,
  FollowTarget,
} from "../../../../bridge/records/constellations/Follows";
import type { Message } from "../../../../bridge/records/Message";
import { record, tellPosted } from "../chats/sending";
import { type Person, personById } from "../people";
import { perWorld } from "../perWorld";
import { conflict, invalid, notFound, orNotFound } from "../refusal";
import type { World } from "../world";
import {
  type Constellation,
  constellationsOf,
  type KeptNebula,
  markOf,
  tellChanged,
} from "./constellation";
import { note } from "./nightWatch/log";
import { can, checkCan, maySee } from "./rights";

/**
 * The objects are held themselves, not their ids, so two places are the same nebula only if `===`
 * says so.
 */
interface Place {
  constellation: Constellation;
  nebula: KeptNebula;
}

/**
 * While a record of this kind is kept, it counts for one in the `followers` of its source nebula.
 * Whatever adds or removes a record has to move that number as well.
 */
interface Follow {
  id: string;
  source: Place;
  target: Place;
}

/**
 * The list sits inside an object because `endFollowsOf` puts a new array in its place. Ask
 * `memory(world)` for it each time, since an array held from earlier may be out of date.
 */
const memory = perWorld(() => ({ follows: [] as Follow[] }));

/**
 * The id gets a longer name so that the result can be spread into a record next to `followId`
 * without being mistaken for that record's own id.
 */
const partyOf = (constellation: Constellation) => {
  const { id: constellationId, ...look } = markOf(constellation);
  return { constellationId, ...look };
};

const takesPosts = ({ kind }: KeptNebula) => kind === "text" || kind === "announcement";

/** Wherever it lies, if it is this person's to see. */
function placeFor(world: World, me: Person, nebulaId: string): Place {
  // The search covers just the constellations that `constellationsOf` gives for this person, so a
  // nebula of another one counts as not there.
  const places = constellationsOf(world, me).flatMap((constellation) =>
    constellation.nebulas.map((nebula) => ({ constellation, nebula })),
  );
  // Only the asked id is put in lower case, so the kept ids have to be in lower case already.
  const found = places.find(({ nebula }) => nebula.id === nebulaId.toLowerCase());
  // A hidden nebula gets the same refusal as one that doesn't exist, so the answer doesn't give
  // away that it is there.
  if (!found || !maySee(found.constellation, found.nebula, me))
    throw notFound("That nebula isn't there anymore.");
  return found;
}

/**
 * `placeFor` goes first, so somebody learns that a nebula is of the wrong kind only if they may
 * see it.
 */
function sourceFor(world: World, me: Person, nebulaId: string): Place {
  const source = placeFor(world, me, nebulaId);
  if (source.nebula.kind !== "announcement") throw invalid("Only announcements can be followed.");
  return source;
}

export function targetsFor(world: World, me: Person, nebulaId: string): FollowTarget[] {
  const source = sourceFor(world, me, nebulaId);
  // These are the nebula objects themselves, which is what lets `choiceOf` look them up with
  // `includes`.
  const taking = memory(world)
    .follows.filter((follow) => follow.source.nebula === source.nebula)
    .map(({ target }) => target.nebula);
  const choiceOf = (nebula: KeptNebula) => {
    const { id, name } = nebula;
    return { id, name, following: taking.includes(nebula) };
  };
  // What is offered follows the rules of `followAnnouncements`: another constellation, the right
  // to manage its nebulas, and a kind that takes posts. Change them together, or people are
  // offered choices that are then refused.
  return constellationsOf(world, me)
    .filter((each) => each !== source.constellation && can(each, me, "manageNebulas"))
    .map((each) => ({
      ...partyOf(each),
      nebulas: each.nebulas.filter(takesPosts).map(choiceOf),
    }));
}

export function followAnnouncements(
  world: World,
  me: Person,
  sourceId: string,
  targetId: string,
): void {
  const { follows } = memory(world);
  // For the source it is enough to see it. The right to manage nebulas is asked of the target
  // alone, on the next line.
  const [source, target] = [sourceFor(world, me, sourceId), placeFor(world, me, targetId)];
  checkCan(target.constellation, me, "manageNebulas");
  if (target.constellation === source.constellation || !takesPosts(target.nebula))
    throw invalid("Posts can't be copied there.");
  // One source may have many targets and one target many sources, but each pair is kept once. A
  // second record would copy every post twice and count the same follower twice.
  const isKnown = follows.some(
    (each) => each.source.nebula === source.nebula && each.target.nebula === target.nebula,
  );
  if (isKnown) throw conflict("That nebula follows it already.");
  follows.push({ id: randomUUID(), source, target });
  source.nebula.followers++;
  // The source's side is told because its follower count has changed, while the log entry below
  // goes to the target's side, where the follow was decided.
  tellChanged(world, source.constellation);
  const { constellation, nebula } = target;
  note(world, constellation, { action: "follow_added", actor: me, nebula });
}

export const followersOf = (world: World, source: KeptNebula): FollowerEntry[] =>
  memory(world)
    .follows.filter((follow) => follow.source.nebula === source)
    .map(({ id: followId, target: { constellation, nebula } }) => ({
      followId,
      ...partyOf(constellation),
      nebulaName: nebula.name,
    }));

/**
 * The same records as in `followersOf`, seen from the other end: what flows into this
 * constellation, with the names read anew at each call.
 */
export const followsOf = (world: World, constellation: Constellation): FollowEntry[] =>
  memory(world)
    .follows.filter(({ target }) => target.constellation === constellation)
    .map(({ id: followId, source, target }) => ({
      followId,
      targetNebulaId: target.nebula.id,
      sourceName: source.constellation.name,
      sourceNebulaName: source.nebula.name,
    }));

/** Either side may end it, for its own constellation alone. */
export function endFollow(
  world: World,
  me: Person,
  constellation: Constellation,
  side: "source" | "target",
  followId: string,
): void {
  // The right is checked in the constellation that was passed in. The search below then demands
  // that this one is on the named side of the follow, so a right held here can't end a follow
  // between two others.
  checkCan(constellation, me, "manageNebulas");
  const { follows } = memory(world);
  const found = orNotFound(
    follows.find((each) => each.id === followId && each[side].constellation === constellation),
  );
  follows.splice(follows.indexOf(found), 1);
  // The count belongs to the source, so it goes down there whichever side has ended the follow.
  found.source.nebula.followers--;
  tellChanged(world, found.source.constellation);
  const { nebula } = found[side];
  note(world, constellation, { action: "follow_removed", actor: me, nebula });
}

/** For one that goes: nothing is copied from it or into it anymore. */
export function endFollowsOf(world: World, nebula: KeptNebula): void {
  const kept = memory(world);
  const ended = kept.follows.filter(({ source, target }) =>
    [source.nebula, target.nebula].includes(nebula),
  );
  kept.follows = kept.follows.filter((each) => !ended.includes(each));
  // A nebula that goes may have been source, target or both. If it took posts from two others, two
  // records end and each of those sources loses one follower.
  for (const { source } of ended) source.nebula.followers--;
}

/** What has been copied is not copied on. */
export function copyToFollowers(
  world: World,
  constellation: Constellation,
  nebula: KeptNebula,
  post: Message,
): void {
  // This also keeps two nebulas that follow each other from passing a post back and forth: the
  // copy carries `crosspost`, so it stops here. Posts with an `event` aren't copied either.
  if (post.crosspost || post.event) return;
  const author = personById(world, post.senderId);
  const { body, attachments, gif, linkPreview } = post;
  // The names are taken as they are at this moment, as plain text, and are the same for each
  // target of this post.
  const crosspost = {
    constellationId: constellation.id,
    constellationName: constellation.name,
    nebulaName: nebula.name,
    authorName: author.displayName,
  };
  for (const { source, target } of memory(world).follows) {
    if (source.nebula !== nebula) continue;
    const { chat } = target.nebula;
    // The fields are picked one by one, so whatever else the post holds stays behind. A new kind
    // of content has to be added here and above to reach the followers.
    const copied = { body, attachments, gif, linkPreview, crosspost };
    tellPosted(world, chat, record(world, author, chat, copied));
  }
}
