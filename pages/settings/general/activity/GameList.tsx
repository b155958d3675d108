import { useId } from "react";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useBusy } from "../../../foundation/useBusy";
import styles from "./activity.module.css";
import { passFocusOn } from "./passFocusOn";

interface Game {
  id: string;
  name: string;
  /** The file of its program. */
  exe?: string;
}

interface Props {
  label: string;
  games: readonly Game[];
  /** What takes a game out of the list. */
  action: string;
  onAction: (id: string) => Promise<unknown>;
}

export const GameList = ({ label, games, ...rest }: Props) => (
  // With its last game it goes itself.
  <ul aria-label={label} tabIndex={games.length > 1 ? -1 : undefined} className={styles.games}>
    {games.map((game) => (
      <GameItem key={game.id} game={game} {...rest} />
    ))}
  </ul>
);

function GameItem({ game, action, onAction }: Omit<Props, "label" | "games"> & { game: Game }) {
  const { id, name, exe } = game;
  const nameId = useId();
  const [busy, run] = useBusy();
  return (
    <li>
      <p>
        <strong id={nameId}>
          <EmojiText text={name} />
        </strong>{" "}
        {exe}
      </p>
      <Button
        small
        look="quiet"
        aria-describedby={nameId}
        disabled={busy}
        aria-busy={busy}
        onClick={({ currentTarget }) => {
          passFocusOn(currentTarget);
          void run(() => onAction(id));
        }}
      >
        {action}
      </Button>
    </li>
  );
}
