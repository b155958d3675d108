// Who may do what with a token.
import type { Character } from "../../../bridge/records/tabletop/Character";
import type { TableState } from "../../../bridge/records/tabletop/TableState";
import type { Token } from "../../../bridge/records/tabletop/Token";
import { reachOf } from "../rules/reach";
import type { CfContextValue } from "./cf";
import { sheetOf } from "./sheets/sheetOf";

interface Asked extends Pick<CfContextValue, "me" | "isGm"> {
  t: Pick<TableState, "campaign" | "characters" | "combat">;
}

const characterOf = (characters: readonly Character[], { characterId }: Token) =>
  characterId === null ? undefined : characters.find(({ id }) => id === characterId);

export const controls = ({ t, me, isGm }: Asked, token: Token): boolean =>
  isGm || token.controlledBy.includes(me.id) || characterOf(t.characters, token)?.ownerId === me.id;

/** It belongs to the players. */
export const isParty = (characters: readonly Character[], token: Token): boolean =>
  token.controlledBy.length > 0 || characterOf(characters, token)?.kind === "pc";

/** In feet. Null for what is a part of the map. */
export const reachFor = (characters: readonly Character[], token: Token): number | null =>
  token.layer === "map" ? null : reachOf(sheetOf(characterOf(characters, token)));

/** In a fight, where everybody moves on their turn alone. The game master always may. */
export function isTurnLocked({ t, isGm }: Asked, { id }: Token): boolean {
  const { combat, campaign } = t;
  if (isGm || !campaign.settings.moveOnTurn || !combat || combat.current === id) return false;
  return combat.entries.some(({ tokenId }) => tokenId === id);
}

const isFrozen = ({ t: { campaign } }: Asked, { locked }: Token) =>
  locked === true || campaign.live.paused !== null || campaign.settings.tokensLocked === true;

/** With one of the tools that leave a press on a token to the token. */
export const canMove = (cf: Asked & Pick<CfContextValue, "tool">, token: Token): boolean =>
  (cf.tool === "select" || cf.tool === "fog") &&
  controls(cf, token) &&
  !isTurnLocked(cf, token) &&
  (cf.isGm || !isFrozen(cf, token));
