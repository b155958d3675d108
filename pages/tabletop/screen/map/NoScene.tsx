import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { buildScene } from "../../basics/actions/scenes";
import { useCf, useCfStore } from "../../basics/cf";
import { FlameIcon } from "../../basics/FlameIcon";
import { CfIcon } from "../../basics/icons";
import { useMapUpload } from "../useMapUpload";
import styles from "./NoScene.module.css";

/** Before the first map. */
export function NoScene() {
  const isGm = useCf((table) => table.isGm);
  return <div className={styles.place}>{isGm ? <FirstScene /> : <Waiting />}</div>;
}

function FirstScene() {
  const cf = useCfStore();
  const upload = useMapUpload();
  const [busy, run] = useBusy();
  const build = () => void run(() => buildScene(cf));
  return (
    <>
      <CfIcon name="image" size={44} />
      <h2>Set up the first scene</h2>
      <p>Upload a battle map picture, or build one room by room.</p>
      <div className={styles.ways}>
        <Button {...upload}>Upload a map image</Button>
        <Button look="quiet" disabled={busy} aria-busy={busy} onClick={build}>
          Build a map
        </Button>
      </div>
    </>
  );
}

const Waiting = () => (
  <>
    <FlameIcon size={44} />
    <p>Waiting for the game master to set out a map.</p>
  </>
);
