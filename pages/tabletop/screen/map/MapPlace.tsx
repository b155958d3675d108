import { useCf } from "../../basics/cf";
import { RollCardOverlay } from "../../table/dice/RollCardOverlay";
import { FogBar } from "../bars/FogBar";
import { TopBar } from "../bars/TopBar";
import { ArmedBanner } from "./ArmedBanner";
import styles from "./MapPlace.module.css";
import { NoScene } from "./NoScene";
import { StatusLine } from "./StatusLine";
import { TableMap } from "./TableMap";

/** The map, and what lies over it. */
export function MapPlace() {
  const scene = useCf(({ t }) => t.scene);
  return (
    // Whoever comes to the table begins here: the first control is one that leads away from it.
    <main tabIndex={-1} data-autofocus className={styles.place}>
      <div className={styles.bars}>
        <TopBar />
        <FogBar />
        <ArmedBanner />
      </div>
      {scene ? <TableMap scene={scene} /> : <NoScene />}
      <div className={styles.over}>
        <RollCardOverlay />
        <StatusLine />
      </div>
    </main>
  );
}
