import { type ComponentProps, useLayoutEffect, useRef } from "react";
import { isFocusFree } from "../../foundation/layers/focus";
import { passFocusUp } from "../../foundation/rows/passFocus";
import styles from "./MapCard.module.css";

/**
 * A card over the map, such as damage that waits. It is no layer: it takes neither the focus nor Escape, and
 * the game goes on beside it. When it goes, the keyboard goes on from the map.
 */
export function MapCard(card: Omit<ComponentProps<"section">, "className" | "ref">) {
  const ref = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    const { current } = ref;
    return () => {
      // A button that rests has lost the focus already.
      if (current && (isFocusFree() || current.contains(document.activeElement)))
        passFocusUp(current);
    };
  }, []);
  return <section ref={ref} className={styles.card} {...card} />;
}
