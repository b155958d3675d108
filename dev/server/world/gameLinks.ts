/*
 * Links a player on a game server to an account by a short-lived code. The game asks for a code
 * for its player, the person enters it here to preview the link, and linkGame then turns it into a
 * lasting link. Codes and links are kept separately for each world, and a link holds the
 * constellation and person themselves, so names and roles are read fresh whenever links are shown.
 */
import { randomUUID } from "node:crypto";
import type { GameLink, GameLinkPreview } from "../../../bridge/records/GameLink";
import { MINUTE_MS } from "./clock";
import { type Constellation, roleNamesOf } from "./constellations/constellation";
import type { Person } from "./people";
import { perWorld } from "./perWorld";
import { randomDigits } from "./random";
import { forbidden, invalid, orNotFound } from "./refusal";
import type { World } from "./world";

const CODE_LIFE_MS = 10 * MINUTE_MS;

/** Somebody who wants to play on a server that asks for a Nimbro account. */
interface Player {
  game: string;
  serverName: string;
  playerName: string;
  constellation: Constellation;
}

/**
 * What a code stands for until it is spent or runs out; the time is in milliseconds, to compare
 * with Date.now().
 */
interface GameCode {
  player: Player;
  expiresAt: number;
}

interface KeptGameLink extends Player {
  id: string;
  person: Person;
  createdAt: string;
  lastUsedAt: string | null;
}

/** By the code itself. */
const gameCodes = perWorld(() => new Map<string, GameCode>());
/**
 * By the link's own id, so finding the links of a person means going through all of them.
 */
const gameLinks = perWorld(() => new Map<string, KeptGameLink>());

/** Gives the code that the game shows to its player. */
export function showGameCode(world: World, player: Player): string {
  const code = randomDigits(6);
  gameCodes(world).set(code, { player, expiresAt: Date.now() + CODE_LIFE_MS });
  return code;
}

/**
 * Preview and linking both look the code up here, so a code may run out between the two. One that
 * ran out gets the same refusal as one that never existed.
 */
function playerWith(world: World, code: string): Player {
  const shown = gameCodes(world).get(code);
  if (shown && shown.expiresAt > Date.now()) return shown.player;
  throw invalid("That code isn't right, or it ran out. Ask the game for a new one.");
}

const linksOf = (world: World, me: Person) =>
  [...gameLinks(world).values()].filter(({ person }) => person === me);

/** There is one player for each account on a server. */
const earlierLink = (world: World, me: Person, { serverName, constellation }: Player) =>
  linksOf(world, me).find(
    (link) => link.serverName === serverName && link.constellation === constellation,
  );

/**
 * Shows what linking would do and leaves the code unspent, so that linkGame can still take it.
 * `replaces` names the player whose link would go, or is null.
 */
export function previewGameLink(world: World, me: Person, code: string): GameLinkPreview {
  const player = playerWith(world, code);
  // The constellation is taken out so that just its name is sent and not the whole kept object.
  const { constellation, ...onServer } = player;
  return {
    ...onServer,
    constellationName: constellation.name,
    member: constellation.members.has(me),
    replaces: earlierLink(world, me, player)?.playerName ?? null,
  };
}

/** Spends the code. */
export function linkGame(world: World, me: Person, code: string): { serverName: string } {
  const player = playerWith(world, code);
  const { serverName, constellation } = player;
  // Checked before the code is deleted, so that somebody who has to join first can come back with
  // the same code while it lasts.
  if (!constellation.members.has(me)) throw forbidden(`Join ${constellation.name} first.`);
  gameCodes(world).delete(code);
  const earlier = earlierLink(world, me, player);
  // Only an earlier link to the same server in the same constellation gives way; links to other
  // servers stay.
  if (earlier) gameLinks(world).delete(earlier.id);
  const id = randomUUID();
  gameLinks(world).set(id, {
    ...player,
    id,
    person: me,
    createdAt: world.clock.stamp(),
    lastUsedAt: null,
  });
  return { serverName };
}

/** The person plays on a linked server. */
export function joinGameServer(world: World, me: Person, serverName: string): void {
  const link = linksOf(world, me).find((each) => each.serverName === serverName);
  // Refuses when the person has no link to that server; otherwise the time is set on the kept link
  // itself.
  orNotFound(link).lastUsedAt = world.clock.stamp();
}

export const gameLinksOf = (world: World, me: Person): GameLink[] =>
  linksOf(world, me).map(({ person, constellation, ...link }) => ({
    ...link,
    roles: roleNamesOf(constellation, person),
  }));

export function unlinkGame(world: World, me: Person, id: string): void {
  // Searching only among one's own links means that the id of somebody else's link counts as not
  // found.
  const link = linksOf(world, me).find((each) => each.id === id);
  gameLinks(world).delete(orNotFound(link, "That server is already unlinked.").id);
}
