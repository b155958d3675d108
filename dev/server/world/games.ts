// The games that people have played. Their time adds up from what their devices and Steam tell.
import type { Audience } from "../../../bridge/records/Audience";
import type {
  FoundGame,
  FoundGames,
  PlayedGame,
  PlayedGames,
} from "../../../bridge/records/PlayedGame";
import { gameKey } from "../../../pages/people/basics/gameNames";
import { HOUR_MS, iso, SECOND_MS } from "./clock";
import { isFor, type Look } from "./looks";
import type { Person } from "./people";
import { perWorld } from "./perWorld";
import { orNotFound } from "./refusal";
import { push } from "./sessions";
import type { World } from "./world";

const FOUND_MAX = 10;

/** A game of somebody's list, and when it was new to them. */
export interface OwnGame extends PlayedGame {
  startedAt: string;
}

/** Those that a search finds, by their keys. */
const knownGames = perWorld(() => new Map<string, FoundGame>());

export const coverOf = (world: World, name: string | null) =>
  (name && knownGames(world).get(gameKey(name))?.cover) || null;

/** These games are found from now on, with a picture. Lists take that in as the games are played. */
export function addCovers(world: World, ...names: string[]): void {
  for (const name of names) {
    const key = gameKey(name);
    const { size } = knownGames(world);
    if (knownGames(world).has(key)) continue;
    knownGames(world).set(key, { key, name, cover: `co${size}`, year: 2012 + size });
  }
}

export const findGames = (world: World, text: string): FoundGames => ({
  games: [...knownGames(world).values()]
    .filter(({ key }) => key.includes(gameKey(text)))
    .slice(0, FOUND_MAX),
  available: knownGames(world).size > 0,
});

/** Adds time that ends now, or none yet for a game that begins. */
export function addPlayTime(
  world: World,
  me: Person,
  name: string,
  ms: number,
  more: Partial<OwnGame> = {},
): void {
  const key = gameKey(name);
  const now = world.clock.stamp();
  const known = me.games.get(key);
  me.games.set(key, {
    key,
    name,
    startedAt: iso(Date.parse(now) - ms),
    favorite: false,
    hidden: false,
    steam: false,
    ...known,
    cover: coverOf(world, name),
    seconds: (known?.seconds ?? 0) + Math.round(ms / SECOND_MS),
    lastPlayedAt: now,
    ...more,
  });
  push(world, me, "games:changed");
}

/** The person has just played for so long. More that is to be so may be named, such as a star. */
export const playGame = (
  world: World,
  me: Person,
  name: string,
  hours: number,
  more?: Partial<OwnGame>,
) => addPlayTime(world, me, name, hours * HOUR_MS, more);

/** The one with the most time comes first. */
const listOf = ({ games }: Person) =>
  [...games.values()].sort((one, other) => other.seconds - one.seconds);

const asSent = ({ startedAt: _, ...game }: OwnGame): PlayedGame => game;

export const myGamesOf = (me: Person): PlayedGames => ({
  games: listOf(me).map(asSent),
  visibility: me.gamesVisibility,
});

export const sharesGames = (look: Look) => isFor(look, look.person.gamesVisibility);

/** What others may know of. The owner's own profile names no hidden game either. */
export const shownGames = (look: Look): OwnGame[] =>
  sharesGames(look) ? listOf(look.person).filter(({ hidden }) => !hidden) : [];

export const gamesFor = (look: Look): PlayedGames => ({
  games: shownGames(look).map(asSent),
  visibility: look.person.gamesVisibility,
  shared: sharesGames(look),
});

const gameOf = (me: Person, key: string) =>
  orNotFound(me.games.get(key), "That game isn't in your list anymore.");

export function changeGame(
  world: World,
  me: Person,
  key: string,
  changes: Partial<Pick<PlayedGame, "favorite" | "hidden">>,
): PlayedGames {
  Object.assign(gameOf(me, key), changes);
  push(world, me, "games:changed");
  return myGamesOf(me);
}

export function removeGame(world: World, me: Person, key: string): PlayedGames {
  me.games.delete(gameOf(me, key).key);
  push(world, me, "games:changed");
  return myGamesOf(me);
}

export function shareGames(world: World, me: Person, visibility: Audience) {
  me.gamesVisibility = visibility;
  push(world, me, "games:changed");
  return { visibility };
}
