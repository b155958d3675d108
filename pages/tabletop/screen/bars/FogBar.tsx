import { Button } from "../../../foundation/controls/Button";
import { Segmented } from "../../../foundation/controls/Segmented";
import { drawFog } from "../../basics/actions/fog";
import { type FogBrush, type FogMode, useCf, useCfStore } from "../../basics/cf";
import styles from "./bars.module.css";

const SHAPES: { value: FogBrush; label: string }[] = [
  { value: "box", label: "Box" },
  { value: "lasso", label: "Freehand" },
  { value: "points", label: "Corners" },
];
const MODES: { value: FogMode; label: string }[] = [
  { value: "reveal", label: "Reveal" },
  { value: "hide", label: "Hide" },
];
const HINTS: Record<FogBrush, string> = {
  box: "Drag a box",
  lasso: "Draw around an area",
  points: "Click corners, then Enter",
};

/** How the game master's strokes change the fog. */
export function FogBar() {
  const cf = useCfStore();
  const isOpen = useCf(({ t, isGm, tool }) => isGm && t.scene !== null && tool === "fog");
  const brush = useCf(({ fogBrush }) => fogBrush);
  const mode = useCf(({ fogMode }) => fogMode);
  if (!isOpen) return null;
  return (
    <div role="toolbar" aria-label="Fog of war" className={styles.fog}>
      <p>{`${HINTS[brush]} · Shift: the other way`}</p>
      <Segmented
        label="Fog shape"
        options={SHAPES}
        value={brush}
        onChange={(fogBrush) => cf.setState({ fogBrush })}
      />
      <Segmented
        label="Fog brush"
        options={MODES}
        value={mode}
        onChange={(fogMode) => cf.setState({ fogMode })}
      />
      <Button look="quiet" small onClick={() => drawFog(cf, { op: "reset" })}>
        Fog everything
      </Button>
      <Button look="quiet" small onClick={() => drawFog(cf, { op: "revealAll" })}>
        No fog
      </Button>
    </div>
  );
}
