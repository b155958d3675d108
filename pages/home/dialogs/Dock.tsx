import { useCards } from "../../constellations/basics/lists/lists";
import {
  closeMiniChats,
  isDockUp,
  useMiniChats,
} from "../../constellations/basics/lists/miniChats";
import { useConstellationsPhase } from "../../constellations/basics/ways/phase";
import { useAfterChange } from "../../foundation/useAfterChange";
import { useLoaded } from "../../foundation/useLoaded";
import type { PieceProps } from "../features/feature";
import { enterPlace } from "../state/constellations";
import { usePlace } from "../state/place";
import { useSettled } from "../useSettled";

const loadDock = () => import("../../constellations/home/dock/HomeDock");

/** For who is in a constellation. Up there and at a table it is gone, with all that was open in it. */
export function Dock({ me }: PieceProps) {
  const isAtHome = useConstellationsPhase(({ phase }) => phase === "home");
  const isInSome = useCards((cards) => cards.length > 0);
  const atTable = usePlace((place) => place.atTable);
  const isHere = isAtHome && isInSome && !atTable;
  const isWanted = useMiniChats(isDockUp);
  const { HomeDock } = useLoaded(loadDock, (useSettled() || isWanted) && isHere);
  useAfterChange(isHere, () => {
    if (!isHere) closeMiniChats();
  });
  if (!HomeDock || !isHere) return null;
  return <HomeDock me={me} onEnter={enterPlace} />;
}
