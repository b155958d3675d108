/*
 * Tells which game is detected now and whether others see it, with a button that hides it by name.
 * Without a game only a plain row is left.
 */
import { nimbro } from "../../../foundation/bridge";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { GamepadIcon } from "../../../foundation/icons/calls";
import { Row } from "../../../foundation/rows/Row";
import { useOnce } from "../../../foundation/rows/useOnce";
import styles from "./activity.module.css";

interface Props {
  /**
   * Null, and an empty name too, count as no game.
   */
  game: string | null;
  isShared: boolean;
}

export function RightNow({ game, isShared }: Props) {
  // Has to stay above the early return: hooks must run in the same order whether or not there is a
  // game.
  const { once, busy } = useOnce();
  if (!game) return <Row label="Right now" about="No game detected" />;
  const about = (
    <span className={styles.playing}>
      <GamepadIcon size={15} />
      <span>
        {isShared ? "Playing" : "Detected (not shared)"}{" "}
        <strong>
          <EmojiText text={game} />
        </strong>
      </span>
    </span>
  );
  return (
    <Row label="Right now" about={about}>
      {() => (
        <Button small look="quiet" {...once(() => nimbro.games.hide(game, true))} aria-busy={busy}>
          Never show this game
        </Button>
      )}
    </Row>
  );
}
