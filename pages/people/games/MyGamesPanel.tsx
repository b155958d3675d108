import { useState } from "react";
import { lendFocus, wayBackFromHere } from "../../foundation/layers/focus";
import { GamesView, gamesTitle, type Props as ViewProps } from "./GamesView";
import styles from "./panel.module.css";

interface Props extends ViewProps {
  /** It slides out, and takes no input. */
  leaving?: boolean;
}

/**
 * Stands beside a profile card, as high as the card, which makes room for it. Escape and presses
 * outside are the card's.
 */
export function MyGamesPanel({ leaving = false, ...view }: Props) {
  const [borrowFocus] = useState(() => {
    const wayBack = wayBackFromHere();
    return (panel: HTMLDivElement) => lendFocus(panel, wayBack);
  });
  return (
    <div className={styles.room} inert={leaving} data-leaving={leaving || undefined}>
      <div ref={borrowFocus} role="dialog" aria-label={gamesTitle(view)} className={styles.beside}>
        <GamesView {...view} />
      </div>
    </div>
  );
}
