/*
 * Shows the picked games as buttons that remove them, and fills the remaining places with empty
 * items. The picks belong to the parent, which is told the name to remove.
 */
import type { BoardGame } from "../../../../bridge/records/Board";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../../foundation/icons/editing";
import { passFocusOn } from "../../../foundation/rows/passFocus";
import { GameArt } from "../../../people/basics/GameArt";
import styles from "./PickedGames.module.css";

/**
 * The numbers serve as keys of the empty places. With one game picked, slice leaves 1 and 2, so
 * two empty items follow it.
 */
const PLACES = [0, 1, 2];
/**
 * Taken from the places, so the limit that GamesEditor keeps and the places drawn here cannot
 * drift apart.
 */
export const GAMES_MAX = PLACES.length;

interface Props {
  games: readonly BoardGame[];
  onRemove: (name: string) => void;
}

/** In the order of picking. */
export const PickedGames = ({ games, onRemove }: Props) => (
  <ul className={styles.picked} aria-label="Picked">
    {games.map(({ key, name, cover }) => (
      <li key={key}>
        <button
          type="button"
          title={name}
          onClick={({ currentTarget }) => {
            // Has to happen before onRemove, while the item and its neighbours are still in the
            // list.
            passFocusOn(currentTarget);
            onRemove(name);
          }}
        >
          {/* A label on the button itself would have to contain the initials. */}
          <span role="img" aria-label="Remove" className={styles.cross}>
            <CloseIcon size={12} />
          </span>{" "}
          <GameArt name={name} cover={cover} size={30} flat />
          <span className={styles.name}>
            <EmojiText text={name} />
          </span>
        </button>
      </li>
    ))}
    {PLACES.slice(games.length).map((place) => (
      <li key={place} aria-hidden="true" />
    ))}
  </ul>
);
