import { Labelled } from "../../../../foundation/controls/Labelled";
import { SCENE_NAME_MAX } from "../../../basics/map/sceneDraft";
import { LineBox } from "../../../table/LineBox";
import { changeDraft, useOpenScene, useOpenSceneStore } from "../openScene";
import { MapLayers } from "../pieces/MapLayers";
import { SelectedPieces } from "../pieces/SelectedPieces";
import { GameNight } from "./GameNight";
import { GridAndSize } from "./GridAndSize";
import styles from "./SceneSettings.module.css";
import { ShownParts } from "./ShownParts";

/** All of the open scene that is not drawn by hand. */
export const SceneSettings = () => (
  <aside aria-label="Scene settings" className={styles.settings}>
    <SceneName />
    <SelectedPieces />
    <MapLayers />
    <ShownParts />
    <GridAndSize />
    <GameNight />
  </aside>
);

function SceneName() {
  const open = useOpenSceneStore();
  const name = useOpenScene(({ draft }) => draft.name);
  return (
    <Labelled small label="Scene name">
      {(id) => (
        <LineBox
          id={id}
          label="Scene name"
          maxLength={SCENE_NAME_MAX}
          value={name}
          onChange={(next) => changeDraft(open, { name: next })}
        />
      )}
    </Labelled>
  );
}
