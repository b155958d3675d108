import { memo, useId } from "react";
import type { ThemeLook } from "../../../basics/map/looks";
import { type BuiltMap, type Floor, pieceHidden } from "../../../rules/builtMap";
import { ALL_LAYERS, type MapGrid } from "../../../rules/map";
import { BuiltDefs } from "./BuiltDefs";
import { FloorPiece, NotePiece, ObjectPiece, WallPiece } from "./Pieces";

interface Props {
  built: BuiltMap;
  grid: MapGrid;
  theme: ThemeLook;
  /** The kinds of pieces that show. */
  layers?: typeof ALL_LAYERS;
  showNotes?: boolean;
  /** Marks what players don't see. */
  gmMarks?: boolean;
  /** The id of the layer that somebody works on, empty for the base map. All else steps back. */
  only?: string;
}

/** What a game master has drawn: grounds, then things, then walls. Each piece tells which one it is. */
export const BuiltLayer = memo(function BuiltLayer({
  built,
  grid,
  theme,
  layers = ALL_LAYERS,
  showNotes = false,
  gmMarks = false,
  only,
}: Props) {
  // Two maps may be on the page, each with a grid of its own.
  const materials = useId();
  const statesOf = (piece: Pick<Floor, "layer" | "hidden">) => ({
    isAside: only !== undefined && only !== (piece.layer ?? ""),
    isHidden: gmMarks && pieceHidden(piece, built.layers),
  });
  return (
    <>
      <BuiltDefs id={materials} grid={grid} />
      {layers.floor &&
        built.floors.map((floor) => (
          <FloorPiece
            key={floor.id}
            floor={floor}
            materials={materials}
            edge={theme.wall}
            {...statesOf(floor)}
          />
        ))}
      {layers.objects &&
        built.objects.map((object) => (
          <ObjectPiece key={object.id} object={object} {...statesOf(object)} />
        ))}
      {layers.walls &&
        built.walls.map((wall) => (
          <WallPiece key={wall.id} wall={wall} color={theme.wall} {...statesOf(wall)} />
        ))}
      {layers.notes &&
        showNotes &&
        built.notes.map((note) => <NotePiece key={note.id} note={note} />)}
    </>
  );
});
