import { type DragEvent, useState } from "react";
import { THEMES, themeIn } from "../../../basics/map/looks";
import { type PanZoom, useInWorld, usePanZoom } from "../../../basics/map/panZoom";
import { ZoomControl } from "../../../table/map/tools/ZoomControl";
import { useDesk, useDeskStore } from "../desk";
import { useOpenScene, useOpenSceneStore } from "../openScene";
import { OBJECT_DATA, placeObject } from "../pieces/placeObject";
import styles from "./BuilderMap.module.css";
import { Hints } from "./Hints";
import { createHands } from "./hands/hands";
import { createUnderway } from "./hands/underway";
import type { Workplace } from "./hands/workplace";
import { MapDrawing } from "./MapDrawing";

interface Props {
  /** It stays from scene to scene, as long as these are of one size. */
  panZoom: PanZoom;
}

/** The map under the game master's hands. It draws on the open scene, by the tools of the desk. */
export function BuilderMap({ panZoom }: Props) {
  const open = useOpenSceneStore();
  const [scene, setScene] = useState({ open, count: 0 });
  // What hands have begun on one scene ends with it, also when the same one is read anew.
  if (scene.open !== open) setScene({ open, count: scene.count + 1 });
  return <SceneMap key={scene.count} panZoom={panZoom} />;
}

function SceneMap({ panZoom }: Props) {
  const desk = useDeskStore();
  const open = useOpenSceneStore();
  const width = useOpenScene(({ draft }) => draft.widthPx);
  const height = useOpenScene(({ draft }) => draft.heightPx);
  const theme = useOpenScene(({ draft }) => themeIn(draft.theme));
  const tool = useDesk((now) => (now.preview ? "preview" : now.tool));
  const { box } = usePanZoom({ width, height }, panZoom);
  const world = useInWorld(panZoom);
  const [{ workplace, hands }] = useState(() => {
    const made: Workplace = { open, desk, panZoom, underway: createUnderway() };
    return { workplace: made, hands: createHands(made) };
  });

  const dropping = {
    onDragOver(event: DragEvent) {
      if (tool === "preview" || !event.dataTransfer.types.includes(OBJECT_DATA)) return;
      event.preventDefault();
      event.dataTransfer.dropEffect = "copy";
    },
    onDrop(event: DragEvent) {
      const kind = event.dataTransfer.getData(OBJECT_DATA);
      if (tool === "preview" || !kind) return;
      event.preventDefault();
      const { x, y } = panZoom.toWorld({ x: event.clientX, y: event.clientY });
      placeObject(open, kind, [x, y]);
    },
  };
  const application = { role: "application" };
  return (
    <div className={styles.box}>
      <div ref={box} className={styles.surface} data-tool={tool} {...hands} {...dropping}>
        <svg
          className={styles.sheet}
          style={{ background: THEMES[theme].background }}
          aria-label="Map builder canvas"
          {...application}
        >
          <g ref={world}>
            <MapDrawing workplace={workplace} />
          </g>
        </svg>
      </div>
      <ZoomControl panZoom={panZoom} />
      <Hints underway={workplace.underway.store} />
    </div>
  );
}
