import { useConstellation } from "../here";
import { ConstellationHead } from "./ConstellationHead";
import { NebulaList } from "./NebulaList";
import styles from "./NebulaSidebar.module.css";
import { OwnBar } from "./OwnBar";
import { VoiceBar } from "./VoiceBar";

/** The nebulas of a constellation, and who is in them. Each piece reads what it shows. */
export function NebulaSidebar() {
  const name = useConstellation((detail) => detail.name);
  return (
    <nav className={styles.sidebar} aria-label={`${name} nebulas`}>
      <OwnBar />
      <ConstellationHead />
      <NebulaList />
      <VoiceBar />
    </nav>
  );
}
