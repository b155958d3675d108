import { useId, useMemo } from "react";
import { Button } from "../../../../foundation/controls/Button";
import { passFocusUp } from "../../../../foundation/rows/passFocus";
import { readMap } from "../../../basics/map/readMap";
import { CAMPFIRE_LIMITS } from "../../../rules/builtMap";
import { PanelPart } from "../../../table/PanelPart";
import { useOpenScene, useOpenSceneStore } from "../openScene";
import { LayerRow } from "./LayerRow";
import { addLayer, countByLayer } from "./layers";
import styles from "./MapLayers.module.css";

const BASE_MAP = { id: "", name: "Base map", hidden: false };

/** The layers of the open scene, and which of them is drawn on. */
export function MapLayers() {
  const open = useOpenSceneStore();
  const built = useOpenScene(({ draft }) => draft.built);
  const drawLayer = useOpenScene((scene) => scene.drawLayer);
  const counts = useMemo(() => countByLayer(built), [built]);
  const { layers = [] } = readMap(built);
  const group = useId();

  function add(button: HTMLElement): void {
    if (layers.length + 1 === CAMPFIRE_LIMITS.mapLayers) passFocusUp(button);
    addLayer(open);
  }

  return (
    <PanelPart title="Layers">
      <p>
        Build parts of the map on their own layer, hide the layer, and show it when the party finds
        it. New pieces go on the layer you’re drawing on.
      </p>
      <ul aria-label="Map layers" className={styles.layers}>
        {[BASE_MAP, ...layers].map(({ id, name, hidden = false }) => (
          <LayerRow
            key={id}
            id={id}
            name={name}
            isHidden={hidden}
            isDrawnOn={id === drawLayer}
            count={counts.get(id) ?? 0}
            group={group}
          />
        ))}
      </ul>
      {layers.length < CAMPFIRE_LIMITS.mapLayers && (
        <Button
          look="quiet"
          small
          onClick={({ currentTarget, detail }) => detail < 2 && add(currentTarget)}
        >
          + New layer (starts hidden)
        </Button>
      )}
    </PanelPart>
  );
}
