import { Button } from "../../../foundation/controls/Button";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { useCf } from "../../basics/cf";
import { CfIcon } from "../../basics/icons";
import styles from "./NoMap.module.css";

interface Props {
  isFetching: boolean;
  onMake: () => void;
}

/** In the map's place, while there is none to build on. */
export function NoMap({ isFetching, onMake }: Props) {
  const hasScenes = useCf(({ t }) => t.scenes.length > 0);
  return (
    <div className={styles.place}>
      {isFetching && <p role="status">Loading the scene…</p>}
      {!isFetching && hasScenes && <p>Choose a scene to go on.</p>}
      {!isFetching && !hasScenes && (
        <>
          <CfIcon name="draw" size={44} />
          <Button
            onClick={({ currentTarget }) => {
              passFocusUp(currentTarget);
              onMake();
            }}
          >
            Make the first scene
          </Button>
        </>
      )}
    </div>
  );
}
