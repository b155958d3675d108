// Who may do what with a token.
import type { Token } from "../../../bridge/records/tabletop/Token";
import type { CfContextValue } from "./cf";

type Asked = Pick<CfContextValue, "t" | "me" | "isGm">;

const characterOf = ({ t }: Pick<Asked, "t">, { characterId }: Token) =>
  characterId === null ? undefined : t.characters.find(({ id }) => id === characterId);

export const controls = (cf: Asked, token: Token): boolean =>
  cf.isGm || token.controlledBy.includes(cf.me.id) || characterOf(cf, token)?.ownerId === cf.me.id;

/** It belongs to the players. */
export const isParty = (cf: Pick<Asked, "t">, token: Token): boolean =>
  token.controlledBy.length > 0 || characterOf(cf, token)?.kind === "pc";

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
