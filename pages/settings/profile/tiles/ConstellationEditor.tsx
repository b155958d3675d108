/*
 * Lets a person choose one of their constellations by radio button and hands the choice to Editor
 * as a finished tile. What is offered is mine, less the invite-only ones and those that other
 * tiles hold. The choice is the only state; the list is worked out anew at each render.
 */
import { useState } from "react";
import type { BoardSourceTile } from "../../../../bridge/records/Board";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import { memberCountLabel } from "../../../chat/basics/titles";
import { ConstellationIcon } from "../../../constellations/basics/ConstellationIcon";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import styles from "./ConstellationEditor.module.css";
import choice from "./choices.module.css";
import { Editor, type EditorProps } from "./Editor";
import editors from "./editors.module.css";

/**
 * Stands outside the component so that the ref stays the same function between renders. Written
 * inline, it would run at each render and pull the focus back. React may also call it with null
 * when the element goes.
 */
const takeFocus = (element: HTMLElement | null) => element?.focus();

interface Props extends EditorProps<"constellation"> {
  taken: readonly BoardSourceTile[];
  mine: readonly ConstellationCard[];
}

export function ConstellationEditor({ tile, taken, mine, ...ways }: Props) {
  const own = tile?.constellationId;
  // May name a constellation that is not among the choices, say one that is no longer in mine. No
  // radio button is checked then, but Done still gives it back.
  const [chosen, setChosen] = useState(own);
  // The board in taken includes the tile being changed, so its own constellation must be let
  // through. Changing “Own” on a board with “Own” and “Taken” blocks just “Taken”.
  const isTaken = (id: string) =>
    id !== own &&
    taken.some((other) => other.kind === "constellation" && other.constellationId === id);
  const choices = mine.filter(({ id, visibility }) => visibility !== "invite" && !isTaken(id));

  // Focus begins on the tile's own constellation, or else on the first one offered. With no
  // choices this is undefined, and the explaining paragraph takes the focus instead.
  const first = (choices.find(({ id }) => id === own) ?? choices[0])?.id;

  return (
    <Editor finished={chosen ? { kind: "constellation", constellationId: chosen } : null} {...ways}>
      {choices.length > 0 ? (
        <div
          role="radiogroup"
          aria-label="Constellations"
          className={styles.constellations}
          data-choices
        >
          {choices.map(({ memberCount, visibility: _, ...constellation }) => (
            <label key={constellation.id}>
              <input
                type="radio"
                name="constellation"
                ref={constellation.id === first ? takeFocus : null}
                checked={constellation.id === chosen}
                onChange={() => setChosen(constellation.id)}
              />
              <ConstellationIcon {...constellation} size={40} />
              <span className={choice.words}>
                <span className={choice.name}>
                  <EmojiText text={constellation.name} />
                </span>{" "}
                <span className={choice.line}>{memberCountLabel(memberCount)}</span>
              </span>
            </label>
          ))}
        </div>
      ) : (
        <p ref={takeFocus} tabIndex={-1} className={editors.none}>
          Only public or ask-to-join constellations you’re in can go on your board. Invite-only ones
          stay private.
        </p>
      )}
    </Editor>
  );
}
