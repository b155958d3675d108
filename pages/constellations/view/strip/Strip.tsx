import { Firefly } from "../../../foundation/brand/Firefly";
import { useCards } from "../../basics/lists";
import { leave, useConstellationsPhase } from "../../basics/phase";
import styles from "./Strip.module.css";
import { Tile } from "./Tile";

/** From one constellation to another, and home. It stays while those come and go. */
export function Strip() {
  const cards = useCards();
  const openId = useConstellationsPhase(({ place }) => place?.constellationId);
  return (
    <nav aria-label="Your constellations" className={styles.strip}>
      <div className={`drag-area ${styles.top}`}>
        <button
          type="button"
          className={styles.home}
          aria-label="Back to Nimbro home: Chats, Friends and Groups"
          title="Back to Nimbro"
          onClick={leave}
        >
          <Firefly width={36} />
          Home
        </button>
      </div>
      <ul className={styles.tiles}>
        {cards.map((card) => (
          <Tile key={card.id} card={card} isOpen={card.id === openId} />
        ))}
      </ul>
    </nav>
  );
}
