import { type FormEvent, useRef, useState } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { rollDice } from "../../basics/actions/rolling";
import { useCfStore } from "../../basics/cf";
import { DICE_MAX_LENGTH, parseDice } from "../../rules/dice";
import { LineBox } from "../LineBox";
import styles from "./TypedRoll.module.css";

/** Makes a roll of a message in a chat. Out of habit, people type it here too. */
const COMMAND = /^\/r(?:oll)?\s+/i;

export function TypedRoll() {
  const cf = useCfStore();
  const box = useRef<HTMLInputElement>(null);
  const [text, setText] = useState("");
  const [busy, run] = useBusy();

  function submit(event: FormEvent): void {
    event.preventDefault();
    // Where the next roll is typed, or this one mended: the button rests once the box is empty.
    box.current?.focus();
    const expression = text.trim().replace(COMMAND, "");
    if (!expression) return;
    const read = parseDice(expression);
    if (!read.ok) {
      cf.getState().say(read.error);
      return;
    }
    void run(async () => {
      // The next roll may be half typed by then.
      if (await rollDice(cf, expression)) setText((now) => (now === text ? "" : now));
    });
  }

  return (
    <form className={styles.form} onSubmit={submit}>
      <LineBox
        ref={box}
        label="Roll: dice like 2d6+3"
        placeholder="/roll 2d6+3"
        spellCheck={false}
        maxLength={DICE_MAX_LENGTH}
        value={text}
        onChange={setText}
      />
      <Button type="submit" small disabled={busy || !text.trim()} aria-busy={busy}>
        Roll
      </Button>
    </form>
  );
}
