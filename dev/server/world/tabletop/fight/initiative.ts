// Who is in a fight, and what they have rolled for their place in it.
import type { Combat, Fighter } from "../../../../../bridge/records/tabletop/Combat";
import type { Token } from "../../../../../bridge/records/tabletop/Token";
import { initiativeBonus } from "../../../../../pages/tabletop/rules/numbers";
import type { Person } from "../../people";
import { notFound } from "../../refusal";
import type { World } from "../../world";
import { type Campaign, type KeptScene, membersOf, runs } from "../campaign";
import { roll } from "../rolling";
import { characterOf, controls, isInSight } from "../sight";

export function fightOf({ fight }: Campaign): Combat {
  if (!fight) throw notFound("There's no fight right now.");
  return fight;
}

export function fighterIn(campaign: Campaign, tokenId: string): Fighter {
  const fighter = fightOf(campaign).entries.find((each) => each.tokenId === tokenId);
  if (!fighter) throw notFound("They aren't in this fight anymore.");
  return fighter;
}

/** On whatever scene it stands: a fight goes on when the table looks elsewhere. */
export function standingOf({ scenes }: Campaign, tokenId: string): [KeptScene, Token] | null {
  for (const scene of scenes) {
    const token = scene.tokens.get(tokenId);
    if (token) return [scene, token];
  }
  return null;
}

export function characterIn(campaign: Campaign, { tokenId }: Fighter) {
  const [, token] = standingOf(campaign, tokenId) ?? [];
  return token && characterOf(campaign, token);
}

/** Who is out of the players' sight is not in their order either, until the game master shows them. */
function fighterFor(campaign: Campaign, scene: KeptScene, token: Token): Fighter {
  const player = membersOf(campaign).some(
    (member) => !runs(campaign, member) && controls(campaign, member, token),
  );
  return {
    tokenId: token.id,
    name: token.name || "Token",
    init: null,
    hidden: !player && !isInSight(scene, token),
    player,
  };
}

const isFoe = ({ player }: Fighter) => !player;

/** Monsters roll at once. Whoever is in the fight already, but hidden, shows once in sight of the players. */
export function join(world: World, campaign: Campaign, tokens: readonly Token[]): void {
  const fight = fightOf(campaign);
  const joining = new Map(
    tokens.flatMap((token) => {
      const [scene] = standingOf(campaign, token.id) ?? [];
      return scene ? [[token.id, fighterFor(campaign, scene, token)]] : [];
    }),
  );
  const known = fight.entries.map((old) => {
    const now = joining.get(old.tokenId);
    joining.delete(old.tokenId);
    return now?.hidden === false ? { ...old, hidden: false } : old;
  });
  campaign.fight = { ...fight, entries: [...known, ...joining.values()] };
  rollFor(world, campaign, campaign.gm, isFoe);
}

/** For those who have not rolled yet. */
export function rollFor(
  world: World,
  campaign: Campaign,
  me: Person,
  isMeant: (fighter: Fighter) => boolean = () => true,
): void {
  for (const fighter of fightOf(campaign).entries) {
    if (fighter.init !== null || !isMeant(fighter)) continue;
    setPlace(campaign, { ...fighter, init: rollOnce(world, campaign, me, fighter) });
  }
}

function rollOnce(world: World, campaign: Campaign, me: Person, fighter: Fighter): number {
  const { name, hidden } = fighter;
  const character = characterIn(campaign, fighter);
  const bonus = character ? initiativeBonus(character.sheet) : 0;
  const isMine = character?.ownerId === me.id;
  return roll(world, me, campaign, `1d20${bonus > 0 ? "+" : ""}${bonus || ""}`, {
    label: isMine ? "Initiative" : `Initiative for ${name}`,
    ...(isMine && { characterId: character.id }),
    visibility: hidden ? "gm" : "all",
  }).total;
}

/** The quicker one goes first, of two with the same initiative. */
function goesBefore(campaign: Campaign, one: Fighter, other: Fighter): boolean {
  const dexterity = (fighter: Fighter) => characterIn(campaign, fighter)?.sheet.abilities.dex ?? 10;
  const [mine, theirs] = [one, other].map(({ init }) => init ?? Number.NEGATIVE_INFINITY);
  if (mine === theirs) return dexterity(one) > dexterity(other);
  return Number(mine) > Number(theirs);
}

/** Only this one moves: the game master may have put the others where they stand. */
export function setPlace(campaign: Campaign, fighter: Fighter): void {
  const fight = fightOf(campaign);
  const others = fight.entries.filter(({ tokenId }) => tokenId !== fighter.tokenId);
  const place = others.findIndex((other) => goesBefore(campaign, fighter, other));
  setEntries(campaign, others.toSpliced(place < 0 ? others.length : place, 0, fighter));
}

/** Whoever has the turn keeps it. */
export function setEntries(campaign: Campaign, entries: Fighter[]): void {
  const fight = fightOf(campaign);
  const turn = entries.findIndex(({ tokenId }) => tokenId === fight.current);
  campaign.fight = { ...fight, entries, turn: Math.max(0, turn) };
}
