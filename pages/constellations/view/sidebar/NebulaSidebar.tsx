import { useSign } from "../../../calls/basics/signs";
import { useConstellation } from "../../basics/here";
import { type CxPlace, goTo } from "../../basics/ways/phase";
import { useBeside } from "../beside";
import { EventsChip } from "../events/EventsChip";
import { StageBar } from "../stage/StageBar";
import { ConstellationHead } from "./ConstellationHead";
import { LiveBar } from "./LiveBar";
import styles from "./NebulaSidebar.module.css";
import { OwnBar } from "./OwnBar";
import { SidebarList } from "./SidebarList";
import { VoiceBar } from "./VoiceBar";

/** Its chat may be open in its place. */
function goToStage(place: CxPlace): void {
  useBeside.setState({ chatOf: null });
  goTo(place);
}

/** The nebulas of a constellation, and who is in them. Each piece reads what it shows. */
export function NebulaSidebar() {
  const name = useConstellation((detail) => detail.name);
  useSign("stage");
  useSign("broadcast");
  return (
    <nav className={`nebulas ${styles.sidebar}`} aria-label={`${name} nebulas`}>
      <OwnBar />
      <ConstellationHead />
      <EventsChip />
      <SidebarList />
      <VoiceBar />
      <StageBar onOpen={goToStage} />
      <LiveBar />
    </nav>
  );
}
