/*
 * Gives a game in the user's own list its three buttons: star, hide and remove. Each wraps a call
 * to changeGame or removeGame in Act, which tracks that one request. Nothing is changed locally
 * here: the labels and icons follow the game prop, so they turn once an updated game comes in.
 */
import type { ComponentProps } from "react";
import type { PlayedGame } from "../../../bridge/records/PlayedGame";
import { useBusy } from "../../foundation/answers/useBusy";
import { CloseIcon, StarIcon } from "../../foundation/icons/editing";
import styles from "./GameRow.module.css";
import { changeGame, removeGame } from "./ownGames";

/**
 * Star and hide send the opposite of the value last drawn, so a game with favorite true sends
 * favorite false and leaves hidden out of the change.
 */
export function MyGameButtons({ game }: { game: PlayedGame }) {
  const { key, name, favorite, hidden } = game;
  return (
    <div className={styles.buttons}>
      <Act
        name="star"
        className={`${styles.act} ${styles.star}`}
        aria-pressed={favorite}
        aria-label={favorite ? `Unstar ${name}` : `Star ${name} as a favorite`}
        title={favorite ? "Favorite" : "Star as a favorite"}
        act={() => changeGame(key, { favorite: !favorite })}
      >
        <StarIcon size={16} />
      </Act>
      <Act
        name="hide"
        className={`${styles.act} ${styles.hide}`}
        aria-label={hidden ? `Show ${name} to others` : `Hide ${name} from others`}
        title={hidden ? "Show to others" : "Hide from others"}
        act={() => changeGame(key, { hidden: !hidden })}
      >
        {hidden ? "Show" : "Hide"}
      </Act>
      <Act
        name="remove"
        aria-label={`Remove ${name}`}
        title="Remove from your list"
        act={() => removeGame(key)}
      >
        <CloseIcon size={14} />
      </Act>
    </div>
  );
}

/**
 * Rests while its request is out. It isn't `disabled` then, which would drop the focus. The second half
 * of a double click is for nobody: it would meet the game that has moved up.
 */
function Act({ act, ...button }: ComponentProps<"button"> & { act: () => Promise<void> }) {
  // Each button has its own busy state, so a star still on its way doesn't make hide or remove
  // rest.
  const [busy, run] = useBusy();
  // The click's detail is 0 from the keyboard, 1 for a single click and 2 for the second of a
  // double, so the first two run and the last doesn't. The caller's props are spread last and win:
  // a className replaces the default, which is why star and hide repeat styles.act.
  return (
    <button
      type="button"
      className={styles.act}
      aria-disabled={busy}
      aria-busy={busy}
      onClick={({ detail }) => detail < 2 && run(act)}
      {...button}
    />
  );
}
