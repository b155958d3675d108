import { type ReactNode, useEffect, useRef } from "react";
import { useDrag } from "../../foundation/useDrag";
import styles from "./CallFloat.module.css";
import { moveFloat, storeFloatPos, useFloatPlace } from "./floatPlace";

/** From the window's edges, until it is dragged. */
const INSET = 24;
/** What people write with lies at the lower edge of a chat, and volume and full screen at a broadcast's. */
const CONTROLS_HEIGHT = 72;

interface Props {
  label: string;
  overControls: boolean;
  onPress: () => void;
  children: ReactNode;
}

/** Lies over the window, and can be dragged. What is in it is not drawn again meanwhile. */
export function FloatBox({ label, overControls, onPress, children }: Props) {
  const box = useRef<HTMLElement>(null);
  const drag = useDrag({ least: 5, onMove: moveFloat, onDrop: storeFloatPos, onPress });
  const at = useFloatPlace((place) => place.at);
  const place = at
    ? { left: at.x, top: at.y }
    : { right: INSET, bottom: INSET + (overControls ? CONTROLS_HEIGHT : 0) };

  useEffect(() => {
    function pullBack() {
      const { at } = useFloatPlace.getState();
      if (at && box.current) moveFloat(at, box.current);
    }
    window.addEventListener("resize", pullBack);
    return () => window.removeEventListener("resize", pullBack);
  }, []);

  return (
    <section
      ref={box}
      className={styles.float}
      style={place}
      aria-label={label}
      title="Drag to move · click to go back to the call"
      data-pressable
      {...drag}
    >
      {children}
    </section>
  );
}
