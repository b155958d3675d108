// What each member sees of a table.
import type { Scene } from "../../../../bridge/records/tabletop/Scene";
import type { Token } from "../../../../bridge/records/tabletop/Token";
import { shownToPlayers } from "../../../../pages/tabletop/rules/builtMap";
import { pointInPolygon, tokenCenter } from "../../../../pages/tabletop/rules/map";
import { hpState } from "../../../../pages/tabletop/rules/numbers";
import type { Person } from "../people";
import { type Campaign, type KeptScene, runs } from "./campaign";

/**
 * Decides what each member gets of scenes, tokens and bars. sees picks the tokens, tokenFor cuts
 * their bars with barFor, and sceneFor strips the scene itself. Whoever runs the campaign passes
 * each of these tests; players are held to the layer, the scene on show, the fog and who controls
 * a token. Nothing here changes the campaign: the cut versions are new objects.
 */
function isFogged({ fog: { enabled, revealed } }: KeptScene, [x, y]: [number, number]): boolean {
  if (!enabled) return false;
  const last = revealed.findLast(({ kind, points }) => {
    if (kind === "poly") return pointInPolygon([x, y], points);
    const [[ax, ay] = [0, 0], [bx, by] = [0, 0]] = points;
    // The product is zero or less when the point lies between the corners, whichever comes first.
    // Between 10 and 50, 30 gives 20 * -20, inside; 60 gives 50 * 10, outside. The edges count as
    // inside.
    return (x - ax) * (x - bx) <= 0 && (y - ay) * (y - by) <= 0;
  });
  // A point under no shape is fogged too.
  return last?.mode !== "reveal";
}

/** Whom it stands for. */
export const characterOf = (
  { characters }: Campaign,
  { characterId }: Partial<Pick<Token, "characterId">>,
) => characters.get(characterId ?? "");

export const controls = (campaign: Campaign, person: Person, token: Token): boolean =>
  runs(campaign, person) ||
  token.controlledBy.includes(person.id) ||
  characterOf(campaign, token)?.ownerId === person.id;

/** Of everybody at the table. */
export const isInSight = (scene: KeptScene, token: Token): boolean =>
  token.layer !== "gm" && !isFogged(scene, tokenCenter(token, scene.grid));

/** Players see their own tokens in the fog too, but nothing that the game master hides. */
export function sees(campaign: Campaign, scene: KeptScene, member: Person, token: Token): boolean {
  if (runs(campaign, member)) return true;
  // Comes before the question of control, so that not even a token's own player sees it on the
  // "gm" layer.
  if (token.layer === "gm" || scene !== campaign.scene) return false;
  return controls(campaign, member, token) || isInSight(scene, token);
}

/**
 * A token without a character counts as one too, as long as nobody controls it.
 */
const isMonster = (campaign: Campaign, token: Token): boolean =>
  token.controlledBy.length === 0 && characterOf(campaign, token)?.kind !== "pc";

/** The health of monsters is shown as the campaign has it; of any other bar, all or nothing. */
export function barFor(campaign: Campaign, member: Person, token: Token, place: number) {
  const bar = token.bars[place] ?? null;
  const isOpen =
    bar?.show === "all" || (bar?.show === "owner" && controls(campaign, member, token));
  if (!bar || isOpen || runs(campaign, member)) return bar;
  const { showMonsterHp } = campaign.settings;
  // Only the first bar follows the campaign's setting; a closed bar in any other place is left
  // out.
  if (place > 0 || !isMonster(campaign, token) || showMonsterHp === "none") return null;
  if (showMonsterHp === "exact" || bar.value === null) return bar;
  // Leaves the player a state in place of the numbers.
  return { ...bar, value: null, max: null, state: hpState(bar.value, bar.max ?? 0) };
}

export const tokenFor = (campaign: Campaign, member: Person, token: Token): Token => ({
  ...token,
  bars: token.bars.map((_, place) => barFor(campaign, member, token, place)),
});

export const tokensFor = (campaign: Campaign, scene: KeptScene, member: Person): Token[] =>
  [...scene.tokens.values()]
    .filter((token) => sees(campaign, scene, member, token))
    .map((token) => tokenFor(campaign, member, token));

export function sceneFor(campaign: Campaign, scene: KeptScene, member: Person): Scene {
  // The tokens stay out of the scene because they have to pass sees first; tokensFor sends them.
  const { tokens: _tokens, onTheWay: _onTheWay, built, ...rest } = scene;
  const shown = runs(campaign, member) ? built : shownToPlayers(built);
  return { ...rest, campaignId: campaign.id, built: { ...shown } };
}

export const scenesIn = ({ scenes, scene }: Campaign) =>
  scenes.map((each) => ({ id: each.id, name: each.name, active: each === scene }));
