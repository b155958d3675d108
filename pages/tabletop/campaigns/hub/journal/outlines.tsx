import type { ReactNode } from "react";
import type { JournalKind } from "../../../../../bridge/records/tabletop/Hub";

/** For entries without a picture. People have the letter that they begin with. */
export const OUTLINES: Record<Exclude<JournalKind, "npc">, ReactNode> = {
  place: (
    <>
      <path d="M12 21s-6.8-6-6.8-11.2a6.8 6.8 0 0 1 13.6 0C18.8 15 12 21 12 21z" />
      <circle cx="12" cy="9.8" r="2.2" />
    </>
  ),
  item: <path d="M5.5 8.5h13l1 12h-15zM9 8.5V7a3 3 0 0 1 6 0v1.5" />,
  lore: (
    <path d="M12 6.8C10 5.2 7 4.7 3.5 5.2v13.3c3.5-.5 6.5 0 8.5 1.5 2-1.5 5-2 8.5-1.5V5.2C17 4.7 14 5.2 12 6.8zm0 0V20" />
  ),
};
