// Whose sheet lies beside the map.
import type { Character } from "../../../../bridge/records/tabletop/Character";
import type { CfContextValue } from "../../basics/cf";

type Table = Pick<CfContextValue, "t" | "me" | "isGm" | "selectedId">;

export const isMine = ({ me }: Pick<Table, "me">, { ownerId }: Character): boolean =>
  ownerId === me.id;

/** Those that I can look at. */
export const choicesOf = (table: Table): Character[] =>
  table.t.characters.filter((each) => table.isGm || isMine(table, each) || each.kind === "pc");

/** The one that I have picked, else who is selected on the map, else my own. */
export function shownId(table: Table, picked: string | null): string | null {
  const { t, isGm, selectedId } = table;
  if (choicesOf(table).some(({ id }) => id === picked)) return picked;
  const selected = t.tokens.find(({ id }) => id === selectedId)?.characterId;
  const mine = t.characters.find((each) => isMine(table, each));
  return selected ?? mine?.id ?? (isGm ? t.characters[0]?.id : null) ?? null;
}
