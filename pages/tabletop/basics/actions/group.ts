// What the game master does to all tokens that are picked together, in the order of picking.
import type { Token } from "../../../../bridge/records/tabletop/Token";
import { session } from "../../../foundation/answers/session";
import { saveBonus } from "../../rules/numbers";
import { ABILITY_NAMES, type Ability } from "../../rules/vocabulary";
import type { Cf, CfContextValue } from "../cf";
import { sheetOf } from "../sheets/sheetOf";
import { rollDice } from "./rolling";
import { changeHealth, editToken, type TokenEdit } from "./tokens";

export const pickedIn = ({ t, multi }: Pick<CfContextValue, "t" | "multi">): Token[] =>
  multi.flatMap((id) => t.tokens.find((token) => token.id === id) ?? []);

/** As far as the first that fails: those before it keep their change. */
async function walk(cf: Cf, act: (token: Token) => Promise<unknown>): Promise<void> {
  for (const token of pickedIn(cf.getState())) {
    const isDone = await act(token);
    // One that was deleted on the way holds up none of the others.
    if (!isDone && cf.getState().t.tokens.some(({ id }) => id === token.id)) return;
  }
}

export const editPicked = (cf: Cf, edit: TokenEdit): Promise<void> =>
  walk(cf, ({ id }) => editToken(cf, id, edit));

/** A part of the map stays one: shown again, it would stand among the creatures. */
export const hidePicked = (cf: Cf, isHidden: boolean): Promise<void> =>
  walk(cf, async ({ id, layer }) =>
    layer === "map" ? true : editToken(cf, id, () => ({ layer: isHidden ? "gm" : "tokens" })),
  );

export const changeHealthOfPicked = (
  cf: Cf,
  how: "damage" | "heal",
  amount: number,
): Promise<void> => walk(cf, ({ id }) => changeHealth(cf, id, how, amount));

/** A failed roll holds up none of the others. */
export async function rollSaves(cf: Cf, ability: Ability): Promise<void> {
  const asked = session();
  const { characters } = cf.getState().t;
  for (const { name, characterId } of pickedIn(cf.getState())) {
    const character = characters.find(({ id }) => id === characterId);
    const sheet = sheetOf(character);
    const bonus = sheet ? saveBonus(sheet, ability) : 0;
    const label = `${name || "Token"}: ${ABILITY_NAMES[ability]} save`;
    await rollDice(cf, `1d20${bonus < 0 ? "" : "+"}${bonus}`, {
      label,
      characterId: character?.id,
    });
    if (session() !== asked) return;
  }
}
