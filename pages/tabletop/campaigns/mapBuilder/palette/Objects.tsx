import type { DragEvent } from "react";
import { use } from "react";
import { OBJECTS } from "../../../basics/map/looks";
import { ObjectShape } from "../../../table/map/built/ObjectShape";
import { PanelPart } from "../../../table/PanelPart";
import { OpenSceneContext } from "../openScene";
import { OBJECT_DATA, placeObject } from "../pieces/placeObject";
import styles from "./Objects.module.css";

type Usual = (typeof OBJECTS)[number];

const CELL = 20;

/** Under the pointer lies the thing itself, by its middle, as it will on the map. */
function startDrag({ dataTransfer, currentTarget }: DragEvent, kind: string): void {
  dataTransfer.setData(OBJECT_DATA, kind);
  dataTransfer.effectAllowed = "copy";
  const picture = currentTarget.querySelector("svg");
  if (!picture) return;
  const { width, height } = picture.getBoundingClientRect();
  dataTransfer.setDragImage(picture, width / 2, height / 2);
}

export function Objects() {
  const open = use(OpenSceneContext);
  return (
    <PanelPart title="Objects" aside={<p>drag onto the map</p>}>
      <ul className={styles.objects}>
        {OBJECTS.map((usual) => (
          <li key={usual.kind}>
            <button
              type="button"
              draggable
              className={styles.object}
              title={`Drag ${usual.label} onto the map (or click to put it in the middle)`}
              onDragStart={(event) => startDrag(event, usual.kind)}
              onClick={() => open && placeObject(open, usual.kind)}
            >
              <Picture {...usual} />
              {usual.label}
            </button>
          </li>
        ))}
      </ul>
    </PanelPart>
  );
}

function Picture({ kind, w, h }: Usual) {
  const size = { w: w * CELL, h: h * CELL };
  return (
    <svg aria-hidden="true" width={size.w} height={size.h} viewBox={`0 0 ${size.w} ${size.h}`}>
      <ObjectShape object={{ id: kind, kind, x: 0, y: 0, ...size, rotation: 0 }} />
    </svg>
  );
}
