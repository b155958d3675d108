/*
 * Asks for the right name of a game that was detected as another. If its exe is known, the name is
 * added on this computer through nimbro.games.add. An error report with both names goes out in
 * either case, and onSent gets the thanks that fit what happened.
 */
import { type SubmitEvent, useState } from "react";
import { useBusy } from "../../foundation/answers/useBusy";
import { nimbro } from "../../foundation/bridge";
import { Button } from "../../foundation/controls/Button";
import { Field } from "../../foundation/controls/Field";
import { sendErrorReport } from "../../foundation/errorReports";
import type { MyGame } from "../basics/myGame";
import styles from "./GameSharing.module.css";

const NAME_MAX = 64;

interface Props {
  game: MyGame;
  onSent: (thanks: string) => void;
}

/** For a game that was taken for another. */
export function RealGameForm({ game, onSent }: Props) {
  // Another may start while somebody types: the words are meant for the first.
  const [{ name, exe, from }] = useState(game);
  const [typed, setTyped] = useState("");
  const [busy, run] = useBusy();
  // Spaces alone come down to an empty string, which disables the button and stops submit.
  const real = typed.trim();

  async function send(): Promise<void> {
    // Without an exe nothing is added, and a null answer means that the name was not taken. The
    // report names the origin in place of a missing exe, as in: found "Chess" (steam).
    const isTaken = exe !== null && (await nimbro.games.add(exe, real)) !== null;
    const found = `found "${name}" (${exe ?? from})`;
    sendErrorReport(`Wrong game: ${found}, really "${real}"`, "game detection");
    onSent(
      isTaken
        ? `Thanks! This computer will call it ${real} from now on.`
        : "Thanks! We’ll look into it.",
    );
  }

  function submit(event: SubmitEvent): void {
    // Without this the browser would send the form itself and load the page anew.
    event.preventDefault();
    if (real) void run(send);
  }

  return (
    <form className={styles.fix} onSubmit={submit}>
      <Field
        autoFocus
        label="What are you really playing?"
        placeholder="Game name"
        maxLength={NAME_MAX}
        data-written={real !== "" && !busy}
        autoComplete="off"
        value={typed}
        onChange={setTyped}
        trailing={
          <Button small type="submit" disabled={busy || !real} aria-busy={busy}>
            Send
          </Button>
        }
      />
    </form>
  );
}
