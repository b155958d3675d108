import { editToken } from "../../basics/actions/tokens";
import { NumBox } from "../../basics/boxes";
import { useCfStore } from "../../basics/cf";
import { Chip } from "../Chip";
import type { TokenProps } from "./steady";
import styles from "./TokenHeight.module.css";

const HEIGHTS = [
  [0, "Ground"],
  [10, "10 ft"],
  [20, "20 ft"],
  [30, "30 ft"],
] as const;

export function TokenHeight({ token: { id, elevation = 0 } }: TokenProps) {
  const cf = useCfStore();
  const rise = (feet: number) => void editToken(cf, id, () => ({ elevation: feet }));
  return (
    <fieldset aria-label="Height" className={styles.height}>
      {HEIGHTS.map(([feet, label]) => (
        <Chip key={feet} isOn={elevation === feet} onClick={() => rise(feet)}>
          {label}
        </Chip>
      ))}
      <NumBox label="Height in feet" min={-1000} max={10_000} value={elevation} onChange={rise} />
    </fieldset>
  );
}
