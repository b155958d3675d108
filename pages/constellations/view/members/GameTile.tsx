import { hashOf } from "../../../foundation/text/hash";
import { gameInitials } from "../../../people/basics/gameNames";
import styles from "./GameTile.module.css";

const COLORS = ["#1d4fa0", "#e0193a", "#2e9e5b", "#7457e6", "#d4448c", "#127a85", "#b8430a"];

/** A game's initials, on a colour that it always has. */
export function GameTile({ name, size = 18 }: { name: string; size?: number }) {
  const letters = gameInitials(name);
  const style = {
    width: size,
    background: COLORS[hashOf(name.toLowerCase()) % COLORS.length],
    borderRadius: Math.round(size * 0.26),
    fontSize: Math.round(size * ([...letters].length === 3 ? 0.36 : 0.42)),
  };
  return (
    <span className={styles.tile} style={style} aria-hidden="true">
      {letters}
    </span>
  );
}
