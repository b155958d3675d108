import { RadioChips } from "../../../table/RadioChips";
import { type TerrainKind, useDesk, useDeskStore, type WallKind } from "../desk";
import { Floors } from "./Floors";
import { Objects } from "./Objects";
import styles from "./Palette.module.css";
import { Tools } from "./Tools";

const WALL_KINDS: readonly { value: WallKind; label: string }[] = [
  { value: "wall", label: "Wall" },
  { value: "closed", label: "Door" },
  { value: "locked", label: "Locked door" },
  { value: "open", label: "Open door" },
];

const TERRAIN_KINDS: readonly { value: TerrainKind; label: string }[] = [
  { value: "difficult", label: "Difficult terrain" },
  { value: "water", label: "Water" },
];

/** What maps are made with. */
export function Palette() {
  const tool = useDesk((desk) => desk.tool);
  return (
    <aside aria-label="Builder tools" className={styles.palette}>
      <Tools />
      <div className={styles.stock}>
        {tool === "terrain" && <TerrainChoice />}
        {tool === "wall" && <WallChoice />}
        <Floors />
        <Objects />
      </div>
    </aside>
  );
}

function WallChoice() {
  const desk = useDeskStore();
  const wallKind = useDesk((now) => now.wallKind);
  return (
    <RadioChips
      label="Wall or door"
      options={WALL_KINDS}
      value={wallKind}
      onChange={(next) => desk.setState({ wallKind: next })}
    />
  );
}

function TerrainChoice() {
  const desk = useDeskStore();
  const terrainKind = useDesk((now) => now.terrainKind);
  return (
    <div className={styles.terrain}>
      <RadioChips
        label="Kind of terrain"
        options={TERRAIN_KINDS}
        value={terrainKind}
        onChange={(next) => desk.setState({ terrainKind: next })}
      />
      <p>Moving through it costs 2 ft for every foot; tokens’ paths and rings count it.</p>
    </div>
  );
}
