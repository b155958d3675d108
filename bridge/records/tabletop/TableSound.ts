import { id, listOf, or, shape, text, uuid } from "../../shape";

/** One that the game master has uploaded for the whole table to hear. */
export interface TableSound {
  id: string;
  name: string;
  fileId: string;
}

export const tableSounds = shape<{ sounds: TableSound[] }>({
  sounds: listOf(shape({ id, name: or(text, ""), fileId: uuid })),
});
