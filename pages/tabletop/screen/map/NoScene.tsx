import { Button } from "../../../foundation/controls/Button";
import { useCf } from "../../basics/cf";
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
  const upload = useMapUpload();
  return (
    <>
      <CfIcon name="image" size={44} />
      <h2>Set up the first scene</h2>
      <p>Upload a battle map picture.</p>
      <Button {...upload}>Upload a map image</Button>
    </>
  );
}

const Waiting = () => (
  <>
    <FlameIcon size={44} />
    <p>Waiting for the game master to set out a map.</p>
  </>
);
