import type { Character } from "../../../../bridge/records/tabletop/Character";
import type { Cf } from "../../basics/cf";
import { api } from "../../basics/client";
import { character as readCharacter } from "../../basics/shapes/character";
import { withCharacter } from "../../basics/steps";

export type Rest = "short" | "long";

/** The server knows what comes back. What is not saved yet has to be, or it would be lost. */
export async function takeRest(cf: Cf, characterId: string, kind: Rest): Promise<void> {
  const { ctl, say } = cf.getState();
  if (!(await ctl.sheets.flush(characterId))) return;
  const answer = await ctl.change<Character>(
    `character ${characterId}`,
    {
      send: () => api.post(`/campfire/characters/${characterId}/rest`, readCharacter, { kind }),
      take: withCharacter,
    },
    say,
  );
  if (!answer?.ok) return;
  const { name } = answer.data;
  say(
    kind === "short" ? `${name} takes a short rest.` : `${name} takes a long rest: back to full.`,
  );
}
