// The pieces on a map, and who moves them.
import { randomUUID } from "node:crypto";
import type { Token } from "../../../../bridge/records/tabletop/Token";
import { sizeCells } from "../../../../pages/tabletop/rules/numbers";
import type { Person } from "../people";
import { forbidden, notFound } from "../refusal";
import type { World } from "../world";
import { monsterBy } from "./bestiary/monsters";
import { type Campaign, campaignsOf, checkRuns, type KeptScene, runs } from "./campaign";
import { addCharacter, takeHitPoints, tellOfCharacter } from "./characters";
import { countMove } from "./fight/movement";
import { loseFighter } from "./fight/turns";
import { checkFile } from "./files";
import { sceneById } from "./scenes";
import { barFor, characterOf, controls, sees, tokenFor } from "./sight";
import { putToken, tellOfToken } from "./tokenNews";

/**
 * Only the place on the map is required. What is left out comes from the character it stands for,
 * if there is one, and after that from `USUAL`.
 */
export type NewToken = Partial<Omit<Token, "id" | "sceneId">> & Pick<Token, "x" | "y">;

const GREEN = "#57c27a";
/**
 * Spreading this copies the references to `conditions` and `controlledBy`, so new tokens share
 * these two arrays unless they are given their own. Replace such an array on a token, and don't
 * push into it.
 */
const USUAL = {
  layer: "tokens",
  characterId: null,
  name: "",
  imageFileId: null,
  w: 1,
  h: 1,
  rotation: 0,
  conditions: [],
  aura: null,
  showName: true,
  controlledBy: [],
} satisfies Partial<Token>;

/**
 * Stores the token but tells nobody; `placeToken` does that afterwards. What is given is spread
 * last, so it wins over the defaults, the new id and the stamp alike. `z` is the count before this
 * token is added: on a map with two tokens, the third gets 2 and so starts above 0 and 1.
 */
export function addToken(world: World, scene: KeptScene, given: NewToken): Token {
  const token: Token = {
    ...USUAL,
    id: randomUUID(),
    sceneId: scene.id,
    bars: [null, null, null],
    z: scene.tokens.size,
    updatedAt: world.clock.stamp(),
    ...given,
  };
  scene.tokens.set(token.id, token);
  return token;
}

/** What a new token shows of whom it stands for. */
function lookOf(campaign: Campaign, given: NewToken): Partial<Token> {
  const character = characterOf(campaign, given);
  // A token that stands for no character adds nothing here, so the values of `USUAL` remain.
  if (!character) return {};
  const { name, kind, sheet } = character;
  const { size, hp } = sheet;
  // The size gives both width and height. For a character that isn't a "pc" and has 7 of 12 hit
  // points, the first bar becomes value 7, max 12, shown to "gm", and the name is not shown. For a
  // "pc" the bar is shown to "all", and so is the name.
  const [cells, isPlayers] = [sizeCells(size), kind === "pc"];
  const show = isPlayers ? "all" : "gm";
  const health = { value: hp.current, max: hp.max, color: GREEN, show } as const;
  return { name, w: cells, h: cells, bars: [health, null, null], showName: isPlayers };
}

/** What a token names has to be there. */
function checkLinks(world: World, me: Person, campaign: Campaign, given: TokenChange): void {
  const { characterId, imageFileId } = given;
  checkFile(world, me, imageFileId);
  if (characterId && !campaign.characters.has(characterId))
    throw notFound("That character isn't there anymore.");
}

/**
 * With `srdMonster`, this first makes a character from the monster and then a token linked to it.
 * The links are checked before anything is added, so a missing character or a refused file leaves
 * no half-made monster behind.
 */
export function placeToken(
  world: World,
  me: Person,
  sceneId: string,
  { srdMonster, ...given }: NewToken & { srdMonster?: string },
): Token {
  const [campaign, scene] = sceneById(world, me, sceneId);
  checkLinks(world, me, campaign, given);
  const monster = srdMonster === undefined ? null : monsterBy(srdMonster);
  const npc =
    monster && addCharacter(campaign, { ...monster, name: given.name || monster.name, srdMonster });
  // The new character's id is spread last and replaces any `characterId` that came with the
  // request. `lookOf` needs that id to find the character's size and hit points.
  const wanted = { ...given, ...(npc && { characterId: npc.id }) };
  // The look goes first, so that whatever the caller has set, such as a width or bars, wins over
  // what the character would give.
  const token = addToken(world, scene, { ...lookOf(campaign, wanted), ...wanted });
  if (npc) tellOfCharacter(world, campaign, npc);
  if (given.bars) takeHitPoints(world, campaign, token);
  tellOfToken(world, campaign, scene, null, token);
  return token;
}

type Found = [campaign: Campaign, scene: KeptScene, token: Token];

/**
 * A token that `me` can't see gets the same answer as one that doesn't exist, so the reply doesn't
 * give away that something is hidden there. The id is put into lower case because the map is keyed
 * by what `randomUUID` gives, which is lower case.
 */
export function findToken(world: World, me: Person, id: string): Found {
  for (const campaign of campaignsOf(world, me)) {
    for (const scene of campaign.scenes) {
      const token = scene.tokens.get(id.toLowerCase());
      if (token && sees(campaign, scene, me, token)) return [campaign, scene, token];
    }
  }
  throw notFound("That token isn't there anymore.");
}

/**
 * A token that isn't among the fighters is not held back, and neither is any token when there is
 * no fight: `entries` is then undefined, which is not `true`. With the setting on and A's turn
 * running, fighter B is out of turn, but a bystander C is not.
 */
const isOutOfTurn = ({ fight, settings }: Campaign, { id }: Token): boolean =>
  settings.moveOnTurn === true &&
  fight?.current !== id &&
  fight?.entries.some(({ tokenId }) => tokenId === id) === true;

/**
 * Whoever runs the campaign passes at once, through pause, locks and turns. Others must control
 * the token for any change. The checks after that concern moves alone, so a player can still set
 * hit points or conditions while the table is paused.
 */
export function checkMay(campaign: Campaign, me: Person, token: Token, isMove: boolean): void {
  const { live, settings } = campaign;
  if (runs(campaign, me)) return;
  if (!controls(campaign, me, token)) throw forbidden("That token isn't yours.");
  if (!isMove) return;
  if (live.paused) throw forbidden("The game master has paused the table.");
  if (token.locked || settings.tokensLocked)
    throw forbidden("The game master has locked this token.");
  if (isOutOfTurn(campaign, token))
    throw forbidden(`Not your turn yet: ${token.name || "Token"} moves on its turn.`);
}

export function findOwnToken(world: World, me: Person, id: string): Found {
  const found = findToken(world, me, id);
  const [campaign, , token] = found;
  checkMay(campaign, me, token, false);
  return found;
}

type TokenChange = Partial<Omit<Token, "id" | "sceneId">>;

/** Of their own token. The rest is the game master's. */
const PLAYERS_FIELDS = ["x", "y", "bars", "conditions", "elevation"];

/** A player sets the numbers that they see, and nothing else of a bar. */
const barsBy = (campaign: Campaign, me: Person, token: Token, given: Token["bars"]) =>
  token.bars.map((bar, place) => {
    // Going over the token's own bars means that a player can neither add nor remove one. With a
    // bar of 12 out of 20 and a given value 5 and max 99, the result is 5 out of 20. A value of 0
    // counts as given; null or a missing bar leaves the old one.
    const value = given[place]?.value;
    const isSeen = barFor(campaign, me, token, place)?.value != null;
    return bar && isSeen && value != null ? { ...bar, value } : bar;
  });

/** What has come off keeps no timer: it may come back for good. */
const timersOf = ({ conditions, conditionTimers = {} }: Token) =>
  Object.fromEntries(Object.entries(conditionTimers).filter(([id]) => conditions.includes(id)));

export function changeToken(
  world: World,
  me: Person,
  id: string,
  changes: TokenChange,
  path: [number, number][] = [],
): Token {
  const [campaign, scene, token] = findToken(world, me, id);
  // The presence of `x` or `y` makes it a move, even if the number is the same as before. A
  // player's change that repeats the old place is therefore refused during a pause.
  checkMay(campaign, me, token, "x" in changes || "y" in changes);
  // A single field outside the players' list makes the whole change one for the game master, so
  // nothing of it is applied for a player.
  if (!Object.keys(changes).every((name) => PLAYERS_FIELDS.includes(name))) {
    checkRuns(campaign, me);
    checkLinks(world, me, campaign, changes);
  }
  const next = { ...token, ...changes, updatedAt: world.clock.stamp() };
  if (changes.bars && !runs(campaign, me)) next.bars = barsBy(campaign, me, token, changes.bars);
  if (next.conditionTimers) next.conditionTimers = timersOf(next);
  // `putToken` compares with the token still stored under this id, so `next` must be a new object.
  // Changing `token` in place would lose the old position that decides for whom it goes out of
  // sight.
  putToken(world, campaign, scene, next);
  if (changes.bars) takeHitPoints(world, campaign, next);
  if (next.x !== token.x || next.y !== token.y)
    countMove(world, campaign, scene, token, next, path);
  // Its character may have taken a number otherwise.
  return tokenFor(campaign, me, scene.tokens.get(next.id) ?? next);
}

export const moveToken = (
  world: World,
  me: Person,
  { id }: Pick<Token, "id">,
  x: number,
  y: number,
): Token => changeToken(world, me, id, { x, y });

/**
 * Everybody is shown it, also who drags. It changes nothing: the move itself comes by another way, and
 * perhaps first. Once its player may no longer move it, everybody is shown where it lies.
 */
export function dragToken(world: World, me: Person, id: string, x: number, y: number): void {
  // The sum is not finite as soon as either number is NaN or infinite, so one test covers both.
  // Such a drag is dropped without an error.
  if (!Number.isFinite(x + y)) return;
  const [campaign, scene, token] = findToken(world, me, id);
  try {
    checkMay(campaign, me, token, true);
  } catch (refusal) {
    // An earlier drag may have shown the token elsewhere. Putting the unchanged token again sends
    // out its stored place and clears `onTheWay`, so a second refused drag has nothing left to
    // take back.
    if (controls(campaign, me, token) && scene.onTheWay.has(token.id))
      putToken(world, campaign, scene, token);
    throw refusal;
  }
  const shown = { ...token, x, y };
  // This has to come before the new place is noted: `tellOfToken` reads the previous one from
  // `onTheWay`, to tell those who saw the token there but don't see it now that it is gone.
  tellOfToken(world, campaign, scene, token, shown);
  scene.onTheWay.set(token.id, shown);
}

/** It is gone from the map, and from the fight. */
export function removeToken(world: World, me: Person, id: string): void {
  const [campaign, scene, token] = findToken(world, me, id);
  checkRuns(campaign, me);
  scene.tokens.delete(token.id);
  // The entry in `onTheWay` must still be there for this call, or somebody who saw the token only
  // during a drag would keep it on their map.
  tellOfToken(world, campaign, scene, token, null);
  scene.onTheWay.delete(token.id);
  loseFighter(world, campaign, token.id);
}
