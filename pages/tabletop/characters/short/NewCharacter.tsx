/*
 * A form that makes a player character or an NPC from a name alone, or hands over to the builder.
 * The typed name lives in a draft; make trims it, asks the server through createCharacter and
 * passes the new character to onMade.
 */
import { type SubmitEvent, useId } from "react";
import type { Character } from "../../../../bridge/records/tabletop/Character";
import { useDraft } from "../../../foundation/answers/drafts";
import { whereAsked } from "../../../foundation/answers/lateAnswers";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { CHARACTER_NAME_MAX, createCharacter } from "../../basics/actions/characters";
import { useCfStore } from "../../basics/cf";
import { LineBox } from "../../table/LineBox";
import styles from "./SheetPanel.module.css";

interface Props {
  onBuild: () => void;
  onMade: (character: Character) => void;
}

/** For game masters: a name is enough. */
export function NewCharacter({ onBuild, onMade }: Props) {
  const cf = useCfStore();
  const titleId = useId();
  // The campaign is part of the draft's key, so a name begun in one campaign doesn't turn up in
  // another.
  const draft = useDraft({ typed: "" }, `new character ${cf.getState().ctl.campaignId}`);
  const { typed } = draft.fields;
  // The buttons are only marked as disabled. All ways to make one share this run, which drops a
  // second press while the first is out.
  const [busy, run] = useBusy();

  async function make(kind: Character["kind"]): Promise<void> {
    const name = typed.trim();
    if (!name) return cf.getState().say("Give them a name first.");
    // When the form has been left before the answer, the character exists all the same, but onMade
    // is not called and no sheet opens unasked.
    const [character, isHere] = await whereAsked(createCharacter(cf, { kind, name }));
    if (!character) return;
    // The next name may be half typed by then.
    draft.forget({ typed });
    if (isHere) onMade(character);
  }

  function submit(event: SubmitEvent): void {
    // Without this the browser would send the form itself and load the page anew.
    event.preventDefault();
    void run(() => make("pc"));
  }

  return (
    <form aria-labelledby={titleId} className={styles.make} onSubmit={submit}>
      <h2 id={titleId}>New character</h2>
      <LineBox
        label="Character name"
        placeholder="Name"
        maxLength={CHARACTER_NAME_MAX}
        value={typed}
        onChange={(next) => draft.change({ typed: next })}
      />
      <div className={styles.kinds}>
        <Button type="submit" look="quiet" small aria-disabled={busy}>
          New player character
        </Button>
        <Button look="quiet" small onClick={onBuild}>
          Use the builder
        </Button>
        <Button look="quiet" small aria-disabled={busy} onClick={() => void run(() => make("npc"))}>
          New NPC
        </Button>
      </div>
    </form>
  );
}
