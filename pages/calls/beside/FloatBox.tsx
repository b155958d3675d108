import { type ReactNode, useEffect, useRef } from "react";
import { keepFocus } from "../../chat/basics/keepFocus";
import above from "../../foundation/look/aboveComposer.module.css";
import { useDrag } from "../../foundation/useDrag";
import styles from "./CallFloat.module.css";
import { moveFloat, storeFloatPos, useFloatPlace } from "./floatPlace";

interface Props {
  label: string;
  onPress: () => void;
  children: ReactNode;
}

/** Lies over the window, and can be dragged. What is in it is not drawn again meanwhile. */
export function FloatBox({ label, onPress, children }: Props) {
  const box = useRef<HTMLElement>(null);
  const drag = useDrag({ least: 5, onMove: moveFloat, onDrop: storeFloatPos, onPress });
  const at = useFloatPlace((place) => place.at);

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
      className={`${above.float} ${styles.float}`}
      style={at ? { left: at.x, top: at.y, right: "auto", bottom: "auto" } : undefined}
      aria-label={label}
      title="Drag to move · click to go back to the call"
      data-pressable
      onMouseDown={keepFocus}
      {...drag}
    >
      {children}
    </section>
  );
}
