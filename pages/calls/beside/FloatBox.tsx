import { type ReactNode, useEffect, useRef } from "react";
import { keepFocus } from "../../chat/basics/keepFocus";
import above from "../../foundation/look/aboveComposer.module.css";
import { useDrag } from "../../foundation/useDrag";
import styles from "./CallFloat.module.css";
import { moveFloat, storeFloatPos, useFloatPlace } from "./floatPlace";

/** For the pointer, all of a section is the button in it that leads on. */
function followWay(pressed: EventTarget): void {
  if (!(pressed instanceof Element)) return;
  pressed.closest("section")?.querySelector<HTMLElement>("[data-way]")?.click();
}

/**
 * Lies over the window, and can be dragged. It holds sections, each with what goes on and a button marked
 * `data-way` that leads there, and shows while there are any. They are not drawn again meanwhile.
 */
export function FloatBox({ children }: { children: ReactNode }) {
  const box = useRef<HTMLElement>(null);
  const drag = useDrag({ least: 5, onMove: moveFloat, onDrop: storeFloatPos, onPress: followWay });
  const at = useFloatPlace((place) => place.at);

  useEffect(() => {
    function pullBack() {
      const { at } = useFloatPlace.getState();
      if (at && box.current) moveFloat(at, box.current);
    }
    const sizes = new ResizeObserver(pullBack);
    if (box.current) sizes.observe(box.current);
    window.addEventListener("resize", pullBack);
    return () => {
      sizes.disconnect();
      window.removeEventListener("resize", pullBack);
    };
  }, []);

  return (
    <section
      ref={box}
      className={`${above.float} ${styles.float}`}
      style={at ? { left: at.x, top: at.y, right: "auto", bottom: "auto" } : undefined}
      title="Drag to move · click to go there"
      data-pressable
      onMouseDown={keepFocus}
      {...drag}
    >
      {children}
    </section>
  );
}
