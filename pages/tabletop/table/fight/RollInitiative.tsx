/*
 * Puts the button that rolls initiative at the head of the turn order, with a question behind it
 * when creatures stand on the gm layer. A click either rolls at once or fills the hidden state,
 * and that list alone decides whether the question shows. Each answer first closes the question;
 * revealing passes the creatures' ids on to rollInitiative, keeping them hidden passes none, and
 * cancelling rolls nothing.
 */
import { useId, useRef, useState } from "react";
import type { Token } from "../../../../bridge/records/tabletop/Token";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import { useCfStore } from "../../basics/cf";
import { CfIcon } from "../../basics/icons";
import { PanelHead } from "../PanelHead";
import { rollInitiative } from "./changes";
import styles from "./TurnOrder.module.css";

/** The head of the order. Creatures that are hidden here join the fight only when they are asked for. */
export function RollInitiative() {
  const cf = useCfStore();
  const opener = useRef<HTMLButtonElement>(null);
  /** Those that the question is about. */
  const [hidden, setHidden] = useState<readonly Token[]>([]);

  // The tokens are read from the store at the click, without a subscription, so tokens that move
  // do not redraw the head. The question keeps the list as it was then.
  function open(): void {
    const found = cf.getState().t.tokens.filter(({ layer }) => layer === "gm");
    setHidden(found);
    if (found.length === 0) void rollInitiative(cf);
  }
  function close(): void {
    // Focus goes back before the question leaves the page; otherwise it would be lost together
    // with the answer that was pressed.
    opener.current?.focus();
    setHidden([]);
  }
  // Without creatures to reveal, undefined goes on to rollInitiative, whose default is an empty
  // list.
  function roll(revealed?: readonly Token[]): void {
    close();
    void rollInitiative(
      cf,
      revealed?.map(({ id }) => id),
    );
  }

  return (
    <>
      <PanelHead title="Turn order">
        <Button ref={opener} look="quiet" small onClick={open}>
          <CfIcon name="dice" size={16} />
          Roll initiative
        </Button>
      </PanelHead>
      {hidden.length > 0 && (
        <HiddenCreatures
          hidden={hidden}
          onReveal={() => roll(hidden)}
          onKeep={() => roll()}
          onCancel={close}
        />
      )}
    </>
  );
}

/** Always the same, so that it runs only once. */
const takeFocus = (button: HTMLButtonElement | null) => button?.focus();

interface Props {
  hidden: readonly Token[];
  onReveal: () => void;
  onKeep: () => void;
  onCancel: () => void;
}

function HiddenCreatures({ hidden, onReveal, onKeep, onCancel }: Props) {
  const id = useId();
  // Shown only for a list that is not empty, so there is a first creature whenever the question is
  // drawn. One creature is called by its name, or "A creature" if the name is empty; three give "3
  // creatures are hidden."
  const [first, ...more] = hidden;
  const they = more.length > 0 ? "them" : "it";
  const line =
    more.length > 0
      ? `${hidden.length} creatures are hidden.`
      : `${first?.name || "A creature"} is hidden.`;
  return (
    <section
      role="alertdialog"
      aria-label="Hidden creatures"
      aria-describedby={id}
      className={styles.question}
    >
      <OnEscape onEscape={onCancel} />
      <p id={id}>
        <strong>
          <EmojiText text={line} />
        </strong>{" "}
        {`Reveal ${they} and add ${they} to the fight, or keep ${they} hidden and out of the turn order?`}
      </p>
      <div className={styles.answers}>
        <Button small onClick={onReveal}>
          Reveal and roll
        </Button>
        <Button look="quiet" small onClick={onKeep}>
          Keep hidden
        </Button>
        {/* A stray Enter does no harm. */}
        <Button ref={takeFocus} look="quiet" small onClick={onCancel}>
          Cancel
        </Button>
      </div>
    </section>
  );
}
