import { type KeyboardEvent, useRef } from "react";
import { useDrag } from "../../foundation/useDrag";
import { HeaderPicture } from "../../people/profile/Hero";
import styles from "./pictures.module.css";

const KEY_STEPS = new Map([
  ["ArrowUp", -5],
  ["ArrowDown", 5],
]);
/** By how much a pull over the whole height of the frame moves the picture. */
const PULL = 60;

interface Props {
  /** Undefined for the night sky, which can't be moved. */
  address: string | undefined;
  focus: number;
  onChange: (focus: number) => void;
}

/** The header picture as it is cut on a profile. Pointer and keys move it up and down. */
export function HeaderFrame({ address, focus, onChange }: Props) {
  const grabbedAt = useRef<number>(null);
  const moveTo = (next: number) => onChange(Math.min(100, Math.max(0, Math.round(next))));
  const letGo = () => {
    grabbedAt.current = null;
  };

  const drag = useDrag({
    least: 0,
    onMove({ y }, frame) {
      const { top, height } = frame.getBoundingClientRect();
      grabbedAt.current ??= focus;
      moveTo(grabbedAt.current - ((y - top) / height) * PULL);
    },
    onDrop: letGo,
    onCancel: letGo,
  });

  function onKeyDown(event: KeyboardEvent): void {
    const step = KEY_STEPS.get(event.key);
    if (!step) return;
    event.preventDefault();
    moveTo(focus + step);
  }

  const slider = address && {
    role: "slider",
    tabIndex: 0,
    "aria-label": "Header position",
    "aria-orientation": "vertical" as const,
    "aria-valuemin": 0,
    "aria-valuemax": 100,
    "aria-valuenow": focus,
    onKeyDown,
    ...drag,
  };
  return (
    <div className={styles.frame} {...slider}>
      <HeaderPicture address={address} focus={focus} />
      <span className={styles.tip}>
        {address ? "Drag to move it" : "The night sky (no picture)"}
      </span>
    </div>
  );
}
