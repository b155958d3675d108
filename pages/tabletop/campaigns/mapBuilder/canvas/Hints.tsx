/*
 * Shows one status line over the map: in preview, what players see and whether it starts fogged;
 * otherwise, help on corners while at least one is set.
 */
import { type StoreApi, useStore } from "zustand";
import { useDesk } from "../desk";
import { useOpenScene } from "../openScene";
import styles from "./Hints.module.css";
import type { Underway } from "./hands/underway";

/** Over the map: what else one sees there, or can do. */
export function Hints({ underway }: { underway: StoreApi<Underway> }) {
  const isPreview = useDesk((desk) => desk.preview);
  const isFogged = useOpenScene((open) => open.startsFogged);
  // Reduced to yes or no, so further corners and pointer moves don't render this again.
  const hasCorners = useStore(underway, ({ corners }) => corners.length > 0);
  const fog = isFogged ? " (everything starts fogged; reveal areas at the table)" : "";
  const preview = `Preview: what players see${fog}. GM notes and hidden tokens are left out.`;
  const corners = "Click to add corners · double-click or Enter to finish · Esc to cancel";
  return (
    <p role="status" className={styles.hint}>
      {isPreview ? preview : hasCorners && corners}
    </p>
  );
}
