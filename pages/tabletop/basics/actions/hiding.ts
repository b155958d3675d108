import type { Token } from "../../../../bridge/records/tabletop/Token";
import type { Cf } from "../cf";
import { cf as api } from "../client";
import { token } from "../shapes/token";
import { changeToken } from "../steps";

/** From the players. */
export async function setTokenHidden(cf: Cf, id: string, isHidden: boolean): Promise<void> {
  const { ctl, say } = cf.getState();
  const layer = isHidden ? "gm" : "tokens";
  const answer = await ctl.change<Token>(
    `token ${id}`,
    {
      show: changeToken(id, { layer }),
      send: () => api.patch(`/campfire/tokens/${id}`, token, { layer }),
    },
    say,
  );
  if (!answer?.ok) return;
  const name = answer.data.name || "Token";
  say(isHidden ? `${name} is hidden from players.` : `${name} is showing to players.`);
}
