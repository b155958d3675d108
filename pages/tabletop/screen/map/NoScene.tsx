import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { useFocusBack } from "../../../foundation/useFocusBack";
import { buildScene, uploadScene } from "../../basics/actions/scenes";
import { type Cf, useCf, useCfStore } from "../../basics/cf";
import { FlameIcon } from "../../basics/FlameIcon";
import { CfIcon } from "../../basics/icons";
import styles from "./NoScene.module.css";

/** Before the first map. */
export function NoScene() {
  const isGm = useCf((table) => table.isGm);
  return <div className={styles.place}>{isGm ? <FirstScene /> : <Waiting />}</div>;
}

const FirstScene = () => (
  <>
    <CfIcon name="image" size={44} />
    <h2>Set up the first scene</h2>
    <p>Upload a battle map picture, or build one room by room.</p>
    <div className={styles.ways}>
      <MapButton make={uploadScene}>Upload a map image</MapButton>
      <MapButton look="quiet" make={buildScene}>
        Build a map
      </MapButton>
    </div>
  </>
);

interface MapButtonProps {
  look?: "quiet";
  make: (cf: Cf) => Promise<void>;
  children: string;
}

/** Rests until the map is there, and goes with it. */
function MapButton({ make, ...button }: MapButtonProps) {
  const cf = useCfStore();
  const [busy, run] = useBusy();
  const ref = useFocusBack(busy);
  return (
    <Button
      ref={ref}
      disabled={busy}
      aria-busy={busy}
      onClick={({ currentTarget }) => {
        passFocusUp(currentTarget);
        void run(() => make(cf));
      }}
      {...button}
    />
  );
}

const Waiting = () => (
  <>
    <FlameIcon size={44} />
    <p>Waiting for the game master to set out a map.</p>
  </>
);
