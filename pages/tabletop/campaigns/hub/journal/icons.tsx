import type { ComponentType } from "react";
import type { JournalKind } from "../../../../../bridge/records/tabletop/Hub";
import { icon } from "../../../../foundation/icons/IconFrame";
import { OpenBookIcon } from "../../entries/OpenBookIcon";

/** For entries without a picture. People have the letter that they begin with. */
export const ICONS: Record<Exclude<JournalKind, "npc">, ComponentType> = {
  place: icon(
    <>
      <path d="M12 21s-6.8-6-6.8-11.2a6.8 6.8 0 0 1 13.6 0C18.8 15 12 21 12 21z" />
      <circle cx="12" cy="9.8" r="2.2" />
    </>,
  ),
  item: icon(<path d="M5.5 8.5h13l1 12h-15zM9 8.5V7a3 3 0 0 1 6 0v1.5" />),
  lore: OpenBookIcon,
};
