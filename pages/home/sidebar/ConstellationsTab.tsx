import { GalaxyIcon } from "../../constellations/basics/icons";
import { useCards } from "../../constellations/basics/lists";
import { lastPlace } from "../../constellations/basics/phase";
import { enterPlace } from "../state/constellations";
import { Tab } from "./Tab";

/** Leads out of the main screen, to where I was last. */
export function ConstellationsTab() {
  const [first] = useCards();
  if (!first) return null;
  const usual = { constellationId: first.id, nebulaId: null };
  return (
    <Tab onClick={({ currentTarget }) => enterPlace(lastPlace() ?? usual, currentTarget)}>
      <GalaxyIcon />
      Constellations
    </Tab>
  );
}
