// The pieces on a map, and who moves them.
import { randomUUID } from "node:crypto";
import type { Hit } from "../../../../bridge/records/tabletop/Combat";
import type { Token } from "../../../../bridge/records/tabletop/Token";
import { applyDamage, hpState, sizeCells } from "../../../../pages/tabletop/rules/numbers";
import type { Person } from "../people";
import { forbidden, notFound } from "../refusal";
import type { World } from "../world";
import {
  type Campaign,
  campaigns,
  checkRuns,
  type KeptScene,
  membersOf,
  tellAll,
} from "./campaign";
import { addCharacter } from "./characters";
import { monsterBy } from "./monsters";
import { sceneById } from "./scenes";
import { controls, sees, shownToken, tokenFor } from "./sight";

export type NewToken = Partial<Omit<Token, "id" | "sceneId">> & Pick<Token, "x" | "y">;

const GREEN = "#57c27a";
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

/** To whom it comes into sight it is new, and from whom it hides it is gone. */
function tellOfToken(
  world: World,
  campaign: Campaign,
  scene: KeptScene,
  old: Token | null,
  next: Token | null,
): void {
  if (campaign.scene !== scene) return;
  tellAll(world, campaign, "campfire:token", (member) => {
    const mayKnow = (token: Token | null) => token !== null && sees(campaign, scene, member, token);
    if (next && mayKnow(next)) return { op: "upsert", token: tokenFor(campaign, member, next) };
    return mayKnow(old) ? { op: "delete", tokenId: old?.id } : null;
  });
}

const healthBar = (value: number, show: "all" | "gm") => [
  { value, max: value, color: GREEN, show },
  null,
  null,
];

/** What a new token shows of whom it stands for. */
function lookOf(campaign: Campaign, { characterId }: NewToken): Partial<Token> {
  const character = campaign.characters.get(characterId ?? "");
  if (!character) return {};
  const { name, kind, sheet } = character;
  const cells = sizeCells(sheet.size);
  const bars = healthBar(sheet.hp.max, kind === "pc" ? "all" : "gm");
  return { name, w: cells, h: cells, bars, showName: kind === "pc" };
}

export function placeToken(
  world: World,
  me: Person,
  sceneId: string,
  { srdMonster, ...given }: NewToken & { srdMonster?: string },
): Token {
  const [campaign, scene] = sceneById(world, me, sceneId);
  const monster = srdMonster === undefined ? null : monsterBy(srdMonster);
  const npc = monster && addCharacter(campaign, { ...monster, srdMonster });
  const wanted = { ...given, ...(npc && { characterId: npc.id }) };
  const token = addToken(world, scene, { ...lookOf(campaign, wanted), ...wanted });
  if (npc) {
    const character = { ...npc, full: true };
    tellAll(world, campaign, "campfire:character", (member) =>
      member === campaign.gm ? { op: "upsert", character } : null,
    );
  }
  tellOfToken(world, campaign, scene, null, token);
  return token;
}

type Found = [campaign: Campaign, scene: KeptScene, token: Token];

export function findToken(world: World, me: Person, id: string): Found {
  for (const campaign of campaigns(world).values()) {
    if (!membersOf(campaign).includes(me)) continue;
    for (const scene of campaign.scenes) {
      const token = scene.tokens.get(id.toLowerCase());
      if (token && sees(campaign, scene, me, token)) return [campaign, scene, token];
    }
  }
  throw notFound("That token isn't there anymore.");
}

function tokenToMove(world: World, me: Person, id: string): Found {
  const found = findToken(world, me, id);
  const [campaign, , token] = found;
  const { live, settings } = campaign;
  if (!controls(campaign, me, token)) throw forbidden("That token isn't yours to move.");
  if (me !== campaign.gm && (token.locked || settings.tokensLocked || live.paused))
    throw forbidden("Tokens can't be moved just now.");
  return found;
}

/** Players change less of them than game masters do. */
export function changeToken(
  world: World,
  me: Person,
  id: string,
  changes: Partial<Omit<Token, "id" | "sceneId">>,
): Token {
  const [campaign, scene, token] = tokenToMove(world, me, id);
  if (changes.layer !== undefined) checkRuns(campaign, me);
  const old = shownToken(scene, token.id) ?? token;
  const next = { ...token, ...changes, updatedAt: world.clock.stamp() };
  scene.tokens.set(token.id, next);
  scene.onTheWay.delete(token.id);
  tellOfToken(world, campaign, scene, old, next);
  return tokenFor(campaign, me, next);
}

export const moveToken = (
  world: World,
  me: Person,
  { id }: Pick<Token, "id">,
  x: number,
  y: number,
): Token => changeToken(world, me, id, { x, y });

/** Everybody is shown it, also who drags. It is kept nowhere: the move itself comes at the end. */
export function dragToken(world: World, me: Person, id: string, x: number, y: number): void {
  const [campaign, scene, token] = tokenToMove(world, me, id);
  const old = shownToken(scene, token.id) ?? token;
  const next = { ...token, x, y };
  scene.onTheWay.set(token.id, next);
  tellOfToken(world, campaign, scene, old, next);
}

export function removeToken(world: World, me: Person, id: string): void {
  const [campaign, scene, token] = findToken(world, me, id);
  checkRuns(campaign, me);
  scene.tokens.delete(token.id);
  scene.onTheWay.delete(token.id);
  tellOfToken(world, campaign, scene, token, null);
}

export interface Blow extends Partial<Pick<Hit, "kind" | "crit" | "miss">> {
  amount?: number;
}

/** Strikes at once, without a roll. */
export function attack(
  world: World,
  me: Person,
  attacker: Pick<Token, "id">,
  target: Pick<Token, "id">,
  { kind = "melee", crit = false, miss = false, amount = 5 }: Blow = {},
): void {
  const [campaign, scene, struck] = findToken(world, me, target.id);
  const [bar = null, ...others] = struck.bars;
  const { hp } = applyDamage(bar?.value ?? 0, 0, miss ? 0 : amount);
  const state = bar?.value != null && !miss ? hpState(hp, bar.max ?? 0) : "healthy";
  const next = { ...struck, bars: [bar && { ...bar, value: hp }, ...others] };
  scene.tokens.set(struck.id, next);
  // First: whoever sees the blow goes by how its target was before.
  tellOfToken(world, campaign, scene, struck, next);
  tellAll(world, campaign, "campfire:hit", (member) => ({
    attackerTokenId: attacker.id,
    targetTokenId: target.id,
    kind,
    crit,
    miss,
    amount: miss ? 0 : amount,
    amountHidden: !controls(campaign, member, struck) && bar?.show === "gm",
    bloodied: state === "bloodied",
    defeated: state === "defeated",
    concentrationDc: null,
  }));
}
