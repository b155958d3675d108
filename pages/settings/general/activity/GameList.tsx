/*
 * Draws a list of games, one card row for each, with the name, an optional exe as its tag and one
 * quiet button. GameList passes the shared `action` and `onAction` on to GameItem, which calls
 * back with the game's id. Nothing is removed here: a row goes once the parent hands in a shorter
 * list.
 */
import { useId } from "react";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Item } from "../../../foundation/rows/Item";
import { CardList } from "../../../foundation/rows/Section";
import { useOnce } from "../../../foundation/rows/useOnce";

interface Game {
  /**
   * Also the React key of the row, so it must be unique within one list.
   */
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

/**
 * A tabindex of -1 keeps the list out of the Tab order yet lets `passFocusOn` find and focus it
 * when a row goes.
 */
export const GameList = ({ label, games, ...rest }: Props) => (
  // With its last game it goes itself.
  <CardList aria-label={label} tabIndex={games.length > 1 ? -1 : undefined}>
    {games.map((game) => (
      <GameItem key={game.id} game={game} {...rest} />
    ))}
  </CardList>
);

function GameItem({ game, action, onAction }: Omit<Props, "label" | "games"> & { game: Game }) {
  const { id, name, exe } = game;
  // Links the button to the name for screen readers, since "Remove" alone doesn't say which game.
  const nameId = useId();
  const { once, busy } = useOnce();
  return (
    <li>
      <Item
        name={
          <span id={nameId}>
            <EmojiText text={name} />
          </span>
        }
        tags={exe}
        actions={
          <Button
            small
            look="quiet"
            aria-describedby={nameId}
            {...once(() => onAction(id))}
            aria-busy={busy}
          >
            {action}
          </Button>
        }
      />
    </li>
  );
}
