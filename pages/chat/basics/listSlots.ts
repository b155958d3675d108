import type { ComponentType } from "react";

interface ListSlots {
  /** My constellations, over their news. */
  Constellations?: ComponentType;
}

/** What later folders draw in the list of chats. `home` fills it before the first list shows. */
export const listSlots: ListSlots = {};
