/*
 * Shows the games somebody added by hand and, below them, either the button that starts adding one
 * or the form itself. The exe identifies a game here: it is the row's id, its tag and what
 * `remove` is given.
 */
import { useState } from "react";
import type { CustomGame } from "../../../../bridge/records/GameState";
import { nimbro } from "../../../foundation/bridge";
import { Button } from "../../../foundation/controls/Button";
import { Subtitle } from "../../../foundation/rows/Section";
import { AddGameForm } from "./AddGameForm";
import { GameList } from "./GameList";

const TITLE = "Your games";

/** Those that are not found by themselves. */
export function OwnGames({ games }: { games: readonly CustomGame[] }) {
  /** Undefined until somebody has begun. */
  const [adding, setAdding] = useState<boolean>();
  // An empty list is left out altogether. `adding` goes from undefined to true to false, and only
  // false gives the button the focus: after the form closes, but not when the page first opens.
  return (
    <>
      <Subtitle about="A game Nimbro doesn't spot? Start it, then add it here.">{TITLE}</Subtitle>
      {games.length > 0 && (
        <GameList
          label={TITLE}
          games={games.map(({ exe, name }) => ({ id: exe, name, exe }))}
          action="Remove"
          onAction={nimbro.games.remove}
        />
      )}
      {adding ? (
        <AddGameForm onClose={() => setAdding(false)} />
      ) : (
        <div>
          <Button
            small
            look="quiet"
            // The form had the focus.
            autoFocus={adding === false}
            onClick={() => setAdding(true)}
          >
            Add a game
          </Button>
        </div>
      )}
    </>
  );
}
