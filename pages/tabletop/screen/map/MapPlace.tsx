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
    <main className={styles.place}>
      <div className={styles.bars}>
        <TopBar />
        <FogBar />
      </div>
      {scene ? <TableMap key={scene.id} scene={scene} /> : <NoScene />}
      <div className={styles.over}>
        <RollCardOverlay />
        <ArmedBanner />
        <StatusLine />
      </div>
    </main>
  );
}
