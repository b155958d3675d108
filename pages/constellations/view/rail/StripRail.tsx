import { useCards } from "../../basics/lists";
import { useConstellationsPhase } from "../../basics/phase";
import styles from "../strip/Strip.module.css";
import { Tile } from "./Tile";

/** My constellations, in my own order. */
export function StripRail() {
  const cards = useCards();
  const openId = useConstellationsPhase(({ place }) => place?.constellationId);
  return (
    <ul className={styles.tiles}>
      {cards.map((card) => (
        <Tile key={card.id} card={card} isOpen={card.id === openId} />
      ))}
    </ul>
  );
}
