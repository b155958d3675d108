import { Button } from "../../../../foundation/controls/Button";
import { Checkbox } from "../../../../foundation/controls/Checkbox";
import { Labelled } from "../../../../foundation/controls/Labelled";
import { Select } from "../../../../foundation/controls/Select";
import { useCfStore } from "../../../basics/cf";
import { readMap } from "../../../basics/map/readMap";
import type { MapLayer } from "../../../rules/builtMap";
import { useOpenScene, useOpenSceneStore } from "../openScene";
import {
  areAllHidden,
  commonLayer,
  copySelected,
  duplicateSelected,
  hideSelected,
  putOnLayer,
} from "./actions";
import { nameOfLayer } from "./layers";
import styles from "./SelectedPieces.module.css";

/** What can be done with whatever is selected. */
export function PieceActions() {
  const open = useOpenSceneStore();
  const cf = useCfStore();
  const isHidden = useOpenScene(areAllHidden);
  const layers = useOpenScene(({ draft }) => readMap(draft.built).layers);
  return (
    <>
      <Checkbox checked={isHidden} onChange={(hides) => hideSelected(open, hides)}>
        <span>
          Hidden from players <span className={styles.key}>(H)</span>
        </span>
      </Checkbox>
      {layers && layers.length > 0 && <LayerChoice layers={layers} />}
      <div className={styles.buttons}>
        <Button
          look="quiet"
          small
          title="Ctrl+C"
          onClick={() => copySelected(open, cf.getState().say)}
        >
          Copy
        </Button>
        <Button
          look="quiet"
          small
          title="Ctrl+D"
          onClick={() => duplicateSelected(open, cf.getState().say)}
        >
          Duplicate
        </Button>
      </div>
    </>
  );
}

/** No layer has such an id. */
const SEVERAL = " ";

function LayerChoice({ layers }: { layers: readonly MapLayer[] }) {
  const open = useOpenSceneStore();
  const common = useOpenScene(commonLayer);
  const options = [
    ...(common === null ? [{ value: SEVERAL, label: "Several layers", disabled: true }] : []),
    { value: "", label: "Base map" },
    ...layers.map((layer) => ({
      value: layer.id,
      label: `${nameOfLayer(layer)}${layer.hidden ? " (hidden)" : ""}`,
    })),
  ];
  return (
    <Labelled small label="Layer">
      {(id) => (
        <Select
          id={id}
          options={options}
          value={common ?? SEVERAL}
          onChange={(layer) => putOnLayer(open, layer)}
        />
      )}
    </Labelled>
  );
}
