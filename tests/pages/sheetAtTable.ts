import type { ReactNode } from "react";
import type { TableState } from "../../bridge/records/tabletop/TableState";
import { sheetBy } from "../../pages/tabletop/basics/sheets/sheetOf";
import { aCharacter, aTable } from "../tabletopRecords";
import { signIn } from "./signIn";
import { openAtTable } from "./tabletop";

/** Draws a piece of a character's sheet. `sheet` gives that as it is by then. */
export async function openSheet(
  children: ReactNode,
  character = aCharacter(),
  table: Partial<TableState> = {},
) {
  signIn();
  const shown = await openAtTable(children, aTable({ characters: [character], ...table }));
  return { ...shown, sheet: () => sheetBy(shown.cf.getState().t, character.id) };
}
