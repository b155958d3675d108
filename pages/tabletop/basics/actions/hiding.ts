import type { Cf } from "../cf";
import { editToken } from "./tokens";

/** From the players. */
export async function setTokenHidden(cf: Cf, id: string, isHidden: boolean): Promise<void> {
  const token = await editToken(cf, id, () => ({ layer: isHidden ? "gm" : "tokens" }));
  if (!token) return;
  const name = token.name || "Token";
  cf.getState().say(
    isHidden ? `${name} is hidden from players.` : `${name} is showing to players.`,
  );
}
