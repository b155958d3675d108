import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { useStageIn } from "../../basics/details";
import { useHere } from "../../basics/here";
import { LiveStage } from "./LiveStage";
import { QuietStage } from "./QuietStage";

/** A stage nebula: a few speak, and everybody else listens. Made anew for each. */
export function StageView({ nebula }: { nebula: Nebula }) {
  const stage = useStageIn(useHere().constellationId, nebula.id);
  return stage ? (
    <LiveStage key={stage.id} nebula={nebula} stage={stage} />
  ) : (
    <QuietStage nebula={nebula} />
  );
}
