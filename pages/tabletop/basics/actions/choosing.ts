import { checkRange } from "../../rules/reach";
import type { ArmedAttack, Cf } from "../cf";

/** Selects a token, or none. While an attack waits for its target, another token becomes that. */
export function chooseToken(cf: Cf, id: string | null): void {
  const { armed, cardId } = cf.getState();
  if (armed && id !== null && id !== armed.attackerId) attackBy(cf, armed, id);
  else cf.setState({ selectedId: id, cardId: cardId === id ? id : null });
}

/** Out of range, the attack goes on waiting. */
function attackBy(cf: Cf, { attackerId, name, reach, fire }: ArmedAttack, targetId: string): void {
  const { t, say } = cf.getState();
  const find = (id: string) => t.tokens.find((token) => token.id === id);
  const [attacker, target] = [find(attackerId), find(targetId)];
  const range =
    attacker && target && t.scene && checkRange(reach, attacker, target, t.scene.grid, name);
  if (range?.ok === false) {
    say(range.why);
    return;
  }
  cf.setState({ armed: null });
  if (!range) return;
  cf.setState({ targetId });
  fire(target, range.dis);
}
