// What each member sees of a table.
import type { Scene } from "../../../../bridge/records/tabletop/Scene";
import type { TableState } from "../../../../bridge/records/tabletop/TableState";
import type { Token, TokenBar } from "../../../../bridge/records/tabletop/Token";
import { shownToPlayers } from "../../../../pages/tabletop/rules/builtMap";
import { pointInPolygon, tokenCenter } from "../../../../pages/tabletop/rules/map";
import { hpState } from "../../../../pages/tabletop/rules/numbers";
import { type Person, userOf } from "../people";
import type { World } from "../world";
import { type Campaign, homeOf, type KeptScene, membersOf, roleOf } from "./campaign";
import { charactersFor } from "./characters";
import { maySee } from "./rolling";

function isFogged({ fog: { enabled, revealed } }: KeptScene, [x, y]: [number, number]): boolean {
  if (!enabled) return false;
  const last = revealed.findLast(({ kind, points }) => {
    if (kind === "poly") return pointInPolygon([x, y], points);
    const [[ax, ay] = [0, 0], [bx, by] = [0, 0]] = points;
    return (x - ax) * (x - bx) <= 0 && (y - ay) * (y - by) <= 0;
  });
  return last?.mode !== "reveal";
}

const ownerOf = ({ characters }: Campaign, { characterId }: Token) =>
  characters.get(characterId ?? "")?.ownerId;

export const controls = (campaign: Campaign, person: Person, token: Token): boolean =>
  person === campaign.gm ||
  token.controlledBy.includes(person.id) ||
  ownerOf(campaign, token) === person.id;

export function sees(campaign: Campaign, scene: KeptScene, member: Person, token: Token): boolean {
  if (controls(campaign, member, token)) return true;
  return token.layer !== "gm" && !isFogged(scene, tokenCenter(token, scene.grid));
}

function barFor({ settings }: Campaign, bar: TokenBar | null): TokenBar | null {
  if (!bar || bar.value === null || bar.show === "all") return bar;
  const hidden = { ...bar, value: null, max: null };
  if (settings.showMonsterHp === "none") return null;
  return { ...hidden, state: hpState(bar.value, bar.max ?? 0) };
}

/** Those who control it see all of it. */
export const tokenFor = (campaign: Campaign, member: Person, token: Token): Token =>
  controls(campaign, member, token)
    ? token
    : { ...token, bars: token.bars.map((bar) => barFor(campaign, bar)) };

export const shownToken = ({ tokens, onTheWay }: KeptScene, id: string): Token | undefined =>
  onTheWay.get(id) ?? tokens.get(id);

export const tokensFor = (campaign: Campaign, scene: KeptScene, member: Person): Token[] =>
  [...scene.tokens.keys()]
    .flatMap((id) => shownToken(scene, id) ?? [])
    .filter((token) => sees(campaign, scene, member, token))
    .map((token) => tokenFor(campaign, member, token));

export function sceneFor(campaign: Campaign, scene: KeptScene, member: Person): Scene {
  const { tokens: _tokens, onTheWay: _onTheWay, built, ...rest } = scene;
  const shown = member === campaign.gm ? built : shownToPlayers(built);
  return { ...rest, campaignId: campaign.id, built: { ...shown } };
}

export const scenesIn = ({ scenes, scene }: Campaign) =>
  scenes.map((each) => ({ id: each.id, name: each.name, active: each === scene }));

export function tableFor(world: World, campaign: Campaign, me: Person): TableState {
  const { id, name, chat, gm, scene, rolls, told, openInCallId, live, settings } = campaign;
  return {
    seq: told.get(me) ?? 0,
    serverNow: Date.parse(world.clock.stamp()),
    campaign: {
      id,
      name,
      home: homeOf(chat),
      activeSceneId: scene?.id ?? null,
      openInCallId,
      live,
      settings,
      canDelete: me === gm,
    },
    myRole: roleOf(campaign, me),
    members: membersOf(campaign).map((member) => ({
      userId: member.id,
      role: roleOf(campaign, member),
      user: userOf(member, me),
    })),
    present: [...campaign.present].map((person) => person.id),
    scenes: scenesIn(campaign),
    scene: scene && sceneFor(campaign, scene, me),
    tokens: scene ? tokensFor(campaign, scene, me) : [],
    characters: charactersFor(campaign, me),
    rolls: rolls.filter((roll) => maySee(campaign, me, roll)).slice(0, 100),
    pending: [],
    combat: null,
    handouts: [],
    music: null,
    tracks: [],
  };
}
