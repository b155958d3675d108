import { type ComponentProps, type CSSProperties, useState } from "react";
import styles from "./Slider.module.css";

type Replaced = "className" | "max" | "min" | "onChange" | "type" | "value";

interface Props extends Omit<ComponentProps<"input">, Replaced> {
  value: number;
  min?: number;
  max?: number;
  /** Shows the value beside it, with this behind. */
  unit?: string;
  /** Tells every movement, and not only where it is let go. */
  live?: boolean;
  onChange: (value: number) => void;
}

/** For what is set by feel. Name it with `aria-label`, or with the label of its `id`. */
export function Slider(props: Props) {
  const { value, min = 0, max = 100, unit, live, onChange, ...input } = props;
  const [moved, setMoved] = useState<number>();
  const shown = moved ?? value;
  const filled = `${((shown - min) / (max - min)) * 100}%`;
  const text = unit && `${shown}${unit}`;

  function letGo() {
    setMoved(undefined);
    if (shown !== value) onChange(shown);
  }

  return (
    <span className={styles.slider}>
      <input
        {...input}
        type="range"
        aria-valuetext={text}
        min={min}
        max={max}
        value={shown}
        style={{ "--filled": filled } as CSSProperties}
        onChange={({ target }) => (live ? onChange : setMoved)(target.valueAsNumber)}
        onPointerUp={letGo}
        onKeyUp={letGo}
        onBlur={letGo}
      />
      {text && <span aria-hidden="true">{text}</span>}
    </span>
  );
}
