import {
  VISIBILITIES,
  type Visibility,
} from "../../../../bridge/records/constellations/ConstellationCard";
import { VISIBILITY_LABELS } from "../../basics/kinds";
import styles from "./choice.module.css";

interface Props {
  value: Visibility;
  onChange: (value: Visibility) => void;
}

/** Who can join. It stands in a group with that name. */
export const VisibilityChoices = ({ value, onChange }: Props) => (
  <div className={styles.row}>
    {VISIBILITIES.map((visibility) => (
      <button
        key={visibility}
        type="button"
        className={styles.choice}
        aria-pressed={visibility === value}
        onClick={() => onChange(visibility)}
      >
        <strong>{VISIBILITY_LABELS[visibility].name}</strong>
        <span>{VISIBILITY_LABELS[visibility].what}</span>
      </button>
    ))}
  </div>
);
