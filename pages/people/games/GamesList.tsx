/*
 * Splits games into favorites and others and draws each part that has any, using the caller's
 * function for the rows. The rows go straight into map, so that function must give each one its
 * key.
 */
import { type ReactNode, useId } from "react";
import type { PlayedGame } from "../../../bridge/records/PlayedGame";
import { GameCredit } from "../basics/GameCredit";
import styles from "./panel.module.css";
import { useKeptFocus } from "./useKeptFocus";

interface Props {
  games: readonly PlayedGame[];
  /** Draws a game's row. */
  children: (game: PlayedGame) => ReactNode;
}

/** The favorites first, each part in the server's order. */
export function GamesList({ games, children }: Props) {
  // Spread onto the scrolling box, so whatever it holds applies to both parts together.
  const keptFocus = useKeptFocus();
  // Filtering twice keeps the given order within each part: A, B starred, C, D starred becomes B,
  // D and then A, C.
  const favorites = games.filter(({ favorite }) => favorite);
  const others = games.filter(({ favorite }) => !favorite);
  // One cover is enough to bring in the credit line, and with it the box gives up its own tab
  // stop.
  const hasCovers = games.some(({ cover }) => cover);
  return (
    // The arrow keys scroll it, also where nothing in it can take the focus.
    <div {...keptFocus} tabIndex={hasCovers ? undefined : 0} className={styles.games}>
      {favorites.length > 0 && <Part title="Favorites">{favorites.map(children)}</Part>}
      {others.length > 0 && (
        <Part title={favorites.length > 0 && "Most played"}>{others.map(children)}</Part>
      )}
      {hasCovers && (
        <p className={styles.credit}>
          <GameCredit />
        </p>
      )}
    </div>
  );
}

/**
 * A false title, as for the others when nothing is starred, leaves out both the heading and the
 * label that would point to its id.
 */
function Part({ title, children }: { title: string | false; children: ReactNode }) {
  const id = useId();
  return (
    <>
      {title && (
        <h3 id={id} className={styles.heading}>
          {title}
        </h3>
      )}
      <ul aria-labelledby={title ? id : undefined}>{children}</ul>
    </>
  );
}
