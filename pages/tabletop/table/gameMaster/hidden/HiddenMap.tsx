import { Button } from "../../../../foundation/controls/Button";
import { passFocusUp } from "../../../../foundation/rows/passFocus";
import { editMap } from "../../../basics/actions/building";
import { useCf, useCfStore } from "../../../basics/cf";
import { hideLayers } from "../../../basics/map/layers";
import { readMap } from "../../../basics/map/readMap";
import { SHOWN } from "./HiddenCreatures";
import { HiddenRow } from "./HiddenRow";
import styles from "./hidden.module.css";
import { hiddenPieces, showEverything, showPieces } from "./hiddenPieces";

const NOTHING = {};

/** The layers of a built map, and the pieces that are hidden one by one. */
export function HiddenMap() {
  const cf = useCfStore();
  const built = useCf(({ t }) => t.scene?.built ?? NOTHING);
  const { layers = [] } = readMap(built);
  const pieces = hiddenPieces(built);
  const more = pieces.length - SHOWN;
  if (layers.length === 0 && pieces.length === 0) return null;
  const isHiding = pieces.length > 0 || layers.some(({ hidden }) => hidden);
  return (
    <section>
      <h3>Map</h3>
      <ul className={styles.list}>
        {layers.map(({ id, name, hidden = false }) => (
          <HiddenRow
            key={id}
            name={name}
            tag="Layer"
            action={hidden ? "Show to players" : "Hide"}
            strong={hidden}
            onPress={() =>
              editMap(cf, (map) => hideLayers(map, (each) => (each === id ? !hidden : undefined)))
            }
          />
        ))}
        {pieces.slice(0, SHOWN).map((piece) => (
          <HiddenRow
            key={piece.kind + piece.id}
            name={piece.name}
            action="Show"
            onPress={(button) => {
              passFocusUp(button);
              editMap(cf, (map) => showPieces(map, [piece]));
            }}
          />
        ))}
      </ul>
      {more > 0 && <p>{`and ${more} more (Map builder lists them all)`}</p>}
      {isHiding && (
        <Button
          look="quiet"
          small
          onClick={({ currentTarget }) => {
            passFocusUp(currentTarget);
            editMap(cf, showEverything);
          }}
        >
          Show everything
        </Button>
      )}
    </section>
  );
}
