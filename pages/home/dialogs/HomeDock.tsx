import { useCards } from "../../constellations/basics/lists";
import { useConstellationsPhase } from "../../constellations/basics/phase";
import { useLoaded } from "../../foundation/useLoaded";
import type { PieceProps } from "../features/feature";
import { enterPlace } from "../state/constellations";

const loadDock = () => import("../../constellations/home/dock/HomeDock");

/** For who is in a constellation. Up there it is gone, with all that was open in it. */
export function Dock({ me }: PieceProps) {
  const isAtHome = useConstellationsPhase(({ phase }) => phase === "home");
  const isInSome = useCards((cards) => cards.length > 0);
  const { HomeDock } = useLoaded(loadDock, isAtHome && isInSome);
  if (!HomeDock || !isAtHome || !isInSome) return null;
  return <HomeDock me={me} onEnter={enterPlace} />;
}
