import { type ReactNode, useEffect, useRef } from "react";
import { keepFocus } from "../../chat/basics/keepFocus";
import { useFloatHeight } from "../../foundation/FloatRoom";
import above from "../../foundation/look/aboveComposer.module.css";
import { useDrag } from "../../foundation/useDrag";
import styles from "./CallFloat.module.css";
import { dropFloat, moveFloat, useFloatPlace } from "./floatPlace";

/** Between it and the messages above it, in pixels. */
const GAP = 8;

/** For the pointer, all of a section is the button in it that leads on. */
function followWay(pressed: EventTarget): void {
  if (!(pressed instanceof Element)) return;
  pressed.closest("section")?.querySelector<HTMLElement>("[data-way]")?.click();
}

function pullBack(box: Element): void {
  const { at } = useFloatPlace.getState();
  if (at) moveFloat(at, box);
}

/**
 * Lies over the window, and can be dragged. It holds sections, each with what goes on and a button marked
 * `data-way` that leads there, and shows while there are any. They are not drawn again meanwhile.
 */
export function FloatBox({ children }: { children: ReactNode }) {
  const box = useRef<HTMLElement>(null);
  const onDrop = () => box.current && dropFloat(box.current);
  const drag = useDrag({ least: 5, onMove: moveFloat, onDrop, onPress: followWay });
  const at = useFloatPlace((place) => place.at);
  const isDragged = at !== null;

  // Messages give way to it until it is dragged elsewhere. There it only keeps within the window.
  useEffect(() => {
    const element = box.current;
    if (!element) return;
    const onResize = () => {
      const { offsetHeight } = element;
      if (isDragged) pullBack(element);
      else useFloatHeight.setState({ height: offsetHeight && offsetHeight + GAP });
    };
    const sizes = new ResizeObserver(onResize);
    sizes.observe(element);
    window.addEventListener("resize", onResize);
    return () => {
      sizes.disconnect();
      window.removeEventListener("resize", onResize);
      useFloatHeight.setState({ height: 0 });
    };
  }, [isDragged]);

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
