/*
 * Draws the stroke that the gestures publish in the underway store: a wall, a room or terrain from
 * draw, or the selection box from pickInBox. Nothing here changes the map. Rooms and terrain go
 * through the same layers as finished pieces, with the desk's present material or kind, so they
 * look as they will once addPiece stores them.
 */
import { type StoreApi, useStore } from "zustand";
import { THEMES, themeIn } from "../../../basics/map/looks";
import type { BuiltMap } from "../../../rules/builtMap";
import { BuiltLayer } from "../../../table/map/built/BuiltLayer";
import { TerrainLayer } from "../../../table/map/built/TerrainLayer";
import { Line, pathThrough } from "../../../table/map/tools/Line";
import { useDesk } from "../desk";
import { useOpenScene } from "../openScene";
import styles from "./BuilderMap.module.css";
import { cornersOf } from "./hands/drawing";
import type { Underway } from "./hands/underway";

export const ACCENT = "#ffb347";
export const WASH = "#ffb3471f";

/**
 * Filled in around the one piece that is drawn, since the layers take a whole map.
 */
const NOTHING: BuiltMap = { floors: [], walls: [], objects: [], notes: [] };

/** What is drawn or picked just now, until the pointer is let go. */
export function StrokeUnderway({ underway }: { underway: StoreApi<Underway> }) {
  const drawing = useStore(underway, (now) => now.drawing);
  const box = useStore(underway, (now) => now.box);
  if (drawing) return drawing.tool === "wall" ? <Wall {...drawing} /> : <Area {...drawing} />;
  if (!box) return null;
  // The corners make an open path, and Z draws the last side back to the first one.
  const outline = `${pathThrough(cornersOf(box.from, box.to))}Z`;
  return <Line d={outline} width={1.5} color={ACCENT} dash="6 4" fill={WASH} />;
}

type Drawing = NonNullable<Underway["drawing"]>;

function Wall({ from, to }: Drawing) {
  // Each kind but a plain wall becomes a door in draw, and is brown here.
  const color = useDesk(({ wallKind }) => (wallKind === "wall" ? ACCENT : "#8a5d3b"));
  return <path className={styles.wall} d={pathThrough([from, to])} stroke={color} />;
}

/** As it will look, in a dashed line. */
function Area({ tool, from, to }: Drawing) {
  const material = useDesk((desk) => desk.material);
  const kind = useDesk((desk) => desk.terrainKind);
  const grid = useOpenScene(({ draft }) => draft.grid);
  const theme = useOpenScene(({ draft }) => THEMES[themeIn(draft.theme)]);
  // The id can stay empty, as addPiece makes one at the end of the drag. A drag from 200,150 to
  // 20,300 gives 20,150 200,150 200,300 20,300, whichever way it went.
  const piece = { id: "", points: cornersOf(from, to) };
  return (
    <>
      {tool === "room" ? (
        <BuiltLayer
          built={{ ...NOTHING, floors: [{ ...piece, material }] }}
          grid={grid}
          theme={theme}
        />
      ) : (
        <TerrainLayer
          built={{ ...NOTHING, terrain: [{ ...piece, kind }] }}
          gmMarks={false}
          isTold={false}
        />
      )}
      <Line d={`${pathThrough(piece.points)}Z`} width={2} color={ACCENT} dash="8 6" />
    </>
  );
}
