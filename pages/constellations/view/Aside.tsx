import type { Nebula } from "../../../bridge/records/constellations/Nebula";
import { inFront, useBeside } from "./beside";
import { MembersColumn } from "./members/MembersColumn";
import { CxSearch } from "./search/CxSearch";
import { StageControls } from "./stage/StageControls";
import { TrailPanel } from "./trails/TrailPanel";

interface Props {
  nebula: Nebula | undefined;
  /** What people write there shows. */
  hasChat: boolean;
}

/** One thing at a time stands beside the nebula. A search waits behind the trail that it has led to. */
export function Aside({ nebula, hasChat }: Props) {
  const isSearching = useBeside((beside) => beside.search !== null);
  const shown = useBeside(inFront);
  const opened = useBeside((beside) => beside.thread);
  const isTrail = nebula?.kind === "text" && opened?.thread.nebulaId === nebula.id;
  const showsTrail = isTrail && shown === opened.thread.id;
  return (
    <>
      {showsTrail && <TrailPanel key={opened.thread.id} nebula={nebula} opened={opened} />}
      {isSearching && <CxSearch waits={showsTrail} />}
      {!isSearching && nebula?.kind === "stage" && !hasChat && <StageControls nebula={nebula} />}
      {!isSearching && nebula && hasChat && !isTrail && <MembersColumn />}
    </>
  );
}
