import { Button } from "../../../../foundation/controls/Button";
import { Labelled } from "../../../../foundation/controls/Labelled";
import { NumberField } from "../../../../foundation/controls/NumberField";
import { Segmented } from "../../../../foundation/controls/Segmented";
import { Select } from "../../../../foundation/controls/Select";
import { Slider } from "../../../../foundation/controls/Slider";
import { passFocusUp } from "../../../../foundation/rows/passFocus";
import { THEMES, themeIn } from "../../../basics/map/looks";
import { MAP_SIDE_MAX, MAP_SIDE_MIN, type SceneDraft } from "../../../basics/map/sceneDraft";
import { round, within } from "../../../rules/arithmetic";
import { MAP_THEMES, type MapGrid } from "../../../rules/map";
import { PanelPart } from "../../../table/PanelPart";
import { changeDraft, useOpenScene, useOpenSceneStore } from "../openScene";
import styles from "./GridAndSize.module.css";

const GRIDS = [
  { value: "square", label: "Squares" },
  { value: "hex", label: "Hexes" },
] as const;

const THEME_CHOICES = MAP_THEMES.map((value) => ({ value, label: THEMES[value].label }));

const CELL_MIN = 10;
/** Across or down, unless a picture has more already. */
const CELLS_MAX = 200;

/** In pixels, for so many cells. */
const sideFor = (cells: number, { size }: MapGrid): number =>
  within(MAP_SIDE_MIN, round(cells) * size, MAP_SIDE_MAX);

function useDraftChange() {
  const open = useOpenSceneStore();
  return (change: (draft: SceneDraft) => Partial<SceneDraft>) =>
    changeDraft(open, change(open.getState().draft));
}

export const GridAndSize = () => (
  <PanelPart title="Grid and size">
    <GridFields />
    <SizeFields />
    <Theme />
    <RemovePicture />
  </PanelPart>
);

function GridFields() {
  const change = useDraftChange();
  const { type, feet, size, opacity } = useOpenScene(({ draft }) => draft.grid);
  const set = (changes: Partial<MapGrid>) =>
    change(({ grid }) => ({ grid: { ...grid, ...changes } }));
  return (
    <>
      <Segmented
        label="Grid"
        options={GRIDS}
        value={type}
        onChange={(next) => set({ type: next })}
      />
      <div className={styles.pair}>
        <Count
          name="Feet per cell"
          value={feet}
          usual={5}
          max={100}
          step={0.5}
          onChange={(next) => set({ feet: Math.max(1, next) })}
        />
        <Count
          name="Cell size (px)"
          value={size}
          usual={70}
          max={500}
          onChange={(next) => set({ size: Math.max(CELL_MIN, next) })}
        />
      </div>
      <Labelled small label="Grid lines">
        {(id) => (
          <Slider
            id={id}
            live
            max={1}
            step={0.05}
            value={opacity}
            onChange={(next) => set({ opacity: next })}
          />
        )}
      </Labelled>
    </>
  );
}

/** Shown in cells, but kept in pixels: other cells don't stretch the map. */
function SizeFields() {
  const change = useDraftChange();
  const across = useOpenScene(({ draft }) => round(draft.widthPx / draft.grid.size));
  const down = useOpenScene(({ draft }) => round(draft.heightPx / draft.grid.size));
  return (
    <div className={styles.pair}>
      <Count
        name="Width (cells)"
        value={across}
        usual={20}
        max={Math.max(CELLS_MAX, across)}
        onChange={(cells) => change(({ grid }) => ({ widthPx: sideFor(cells, grid) }))}
      />
      <Count
        name="Height (cells)"
        value={down}
        usual={14}
        max={Math.max(CELLS_MAX, down)}
        onChange={(cells) => change(({ grid }) => ({ heightPx: sideFor(cells, grid) }))}
      />
    </div>
  );
}

interface CountProps {
  name: string;
  value: number;
  /** For an empty field, or a 0. */
  usual: number;
  max: number;
  step?: number;
  onChange: (count: number) => void;
}

function Count({ name, usual, onChange, ...field }: CountProps) {
  const open = useOpenSceneStore();
  return (
    <Labelled small label={name}>
      {(id) => (
        <NumberField<never>
          id={id}
          min={0}
          empty={usual}
          // What is only typed can be saved too: the press on the button takes it over.
          onInput={() => open.setState({ isUnsaved: true })}
          onChange={(next) => onChange(next || usual)}
          {...field}
        />
      )}
    </Labelled>
  );
}

function Theme() {
  const change = useDraftChange();
  const theme = useOpenScene(({ draft }) => themeIn(draft.theme));
  return (
    <Labelled small label="Map theme">
      {(id) => (
        <Select
          id={id}
          options={THEME_CHOICES}
          value={theme}
          onChange={(next) => change(() => ({ theme: next }))}
        />
      )}
    </Labelled>
  );
}

function RemovePicture() {
  const change = useDraftChange();
  const hasPicture = useOpenScene(({ draft }) => draft.backgroundFileId !== null);
  return (
    hasPicture && (
      <Button
        look="quiet"
        small
        onClick={({ currentTarget }) => {
          passFocusUp(currentTarget);
          change(() => ({ backgroundFileId: null }));
        }}
      >
        Remove the map picture
      </Button>
    )
  );
}
