/*
 * A form that adds a running program as a game under a name for friends. It asks the host for the
 * running programs on mount, fills in a name from the chosen one's title, and sends both on
 * submit. It closes only when the host has taken the game, so a refusal leaves the entries in
 * place.
 */
import { type SubmitEvent, useEffect, useState } from "react";
import type { RunningProgram } from "../../../../bridge/records/GameState";
import { whileWanted } from "../../../foundation/answers/lateAnswers";
import { useBusy } from "../../../foundation/answers/useBusy";
import { nimbro } from "../../../foundation/bridge";
import { Button } from "../../../foundation/controls/Button";
import { Field } from "../../../foundation/controls/Field";
import { Labelled } from "../../../foundation/controls/Labelled";
import { Select } from "../../../foundation/controls/Select";
import { Card } from "../../../foundation/rows/Section";
import { cut } from "../../../foundation/text/cut";
import styles from "./activity.module.css";

/**
 * Applies both to typing, through maxLength, and to a title filled in by choose, which maxLength
 * wouldn't shorten.
 */
const NAME_MAX = 64;

function hintFor(programs: readonly RunningProgram[] | undefined): string {
  if (!programs) return "Looking for running programs…";
  return programs.length > 0 ? "Choose a program" : "No programs with a window found";
}

/** Whoever has opened the form goes on from here, unless they already do elsewhere. */
function takeFocus(select: HTMLElement | null): void {
  // The body is the active element when nothing has the focus. The select gets this ref only once
  // the programs are there, because it is disabled before and couldn't be focused.
  if (document.activeElement === document.body) select?.focus();
}

/** Tells which of the programs that run is a game, and how friends know it. */
export function AddGameForm({ onClose }: { onClose: () => void }) {
  // Undefined means still looking, an empty list means nothing was found; the hint tells the two
  // apart.
  const [programs, setPrograms] = useState<readonly RunningProgram[]>();
  const [exe, setExe] = useState("");
  const [typed, setTyped] = useState("");
  const [busy, run] = useBusy();
  const name = typed.trim();
  // Returns what whileWanted gives back as the effect's cleanup, which React runs when the form
  // goes.
  useEffect(() => whileWanted(nimbro.games.running(), setPrograms), []);

  function choose(chosen: string): void {
    setExe(chosen);
    const title = programs?.find((program) => program.exe === chosen)?.title ?? "";
    // Tests the trimmed name, so a field of blanks is filled but a typed name is kept.
    if (!name) setTyped(cut(title, NAME_MAX));
  }

  function add(event: SubmitEvent): void {
    event.preventDefault();
    // The same condition as on the button: a name of two spaces trims to nothing and sends no
    // request.
    if (!exe || !name) return;
    void run(async (isWanted) => {
      const isTaken = (await nimbro.games.add(exe, name)) !== null;
      // Asked after the await, since the form may have been cancelled meanwhile and shouldn't then
      // call onClose again.
      if (isTaken && isWanted()) onClose();
    });
  }

  return (
    <Card>
      <form className={styles.form} onSubmit={add}>
        <Labelled label="Pick the game from what's running">
          {(id) => (
            <Select
              id={id}
              ref={programs ? takeFocus : null}
              options={[
                { value: "", label: hintFor(programs), disabled: true },
                ...(programs ?? []).map((program) => ({
                  value: program.exe,
                  label: `${program.title} (${program.exe})`,
                })),
              ]}
              value={exe}
              disabled={!programs}
              onChange={choose}
            />
          )}
        </Labelled>
        <Field
          label="Name friends will see"
          placeholder="e.g. Guild Wars 2"
          autoComplete="off"
          maxLength={NAME_MAX}
          value={typed}
          onChange={setTyped}
        />
        <div className={styles.buttons}>
          <Button small look="quiet" onClick={onClose}>
            Cancel
          </Button>
          <Button small type="submit" disabled={busy || !exe || !name} aria-busy={busy}>
            Add game
          </Button>
        </div>
      </form>
    </Card>
  );
}
