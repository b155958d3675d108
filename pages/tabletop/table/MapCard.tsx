import type { ComponentProps } from "react";
import styles from "./MapCard.module.css";

/**
 * A card over the map, such as damage that waits. It is no layer: it takes neither the focus nor Escape, and
 * the game goes on beside it.
 */
export const MapCard = (card: Omit<ComponentProps<"section">, "className">) => (
  <section className={styles.card} {...card} />
);
