import { useState } from "react";
import type { BoardConstellation } from "../../../bridge/records/Board";
import { memberCountLabel } from "../../chat/basics/titles";
import { ConstellationIcon } from "../../constellations/basics/ConstellationIcon";
import { api } from "../../constellations/basics/client";
import { answerOf } from "../../foundation/answers/session";
import { useBusy } from "../../foundation/answers/useBusy";
import { Button } from "../../foundation/controls/Button";
import { Note } from "../../foundation/controls/Note";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { showToast } from "../../foundation/toast";
import styles from "./Board.module.css";
import { Tile } from "./Tile";

interface Props {
  constellation: BoardConstellation;
  /** Without it there is nothing to press. */
  onOpen?: (constellationId: string) => void;
  preview: boolean;
}

/** For what comes in place of the pressed button: it is read out, and Tab goes on from there. */
function takeFocus(outcome: HTMLElement | null): void {
  if (document.activeElement === document.body) outcome?.focus({ preventScroll: true });
}

export function ConstellationTile({ constellation, onOpen, preview }: Props) {
  const { id, name, color, iconVersion, memberCount, visibility } = constellation;
  const [outcome, setOutcome] = useState<"asked" | "joined" | null>(null);
  const [problem, setProblem] = useState<string | null>(null);
  const [joining, run] = useBusy();

  const join = () =>
    run(async (isWanted) => {
      setProblem(null);
      const tell = (message: string) => (isWanted() ? setProblem(message) : showToast(message));
      const answer = await answerOf(api.join(id), tell);
      if (answer?.ok) setOutcome(answer.data.requested ? "asked" : "joined");
    });

  function nextStep(open: (constellationId: string) => void) {
    if (constellation.joined || outcome === "joined") {
      return (
        <Button look="quiet" small onClick={() => open(id)}>
          Open
        </Button>
      );
    }
    if (outcome === "asked") {
      return (
        <span ref={takeFocus} tabIndex={-1} className={styles.outcome}>
          Asked to join
        </span>
      );
    }
    return (
      <Button small disabled={joining} aria-busy={joining} onClick={join}>
        {visibility === "approval" ? "Ask to join" : "Join"}
      </Button>
    );
  }

  return (
    <Tile label="A constellation I love">
      <div className={styles.subject}>
        <ConstellationIcon {...{ id, name, color, iconVersion }} size={preview ? 36 : 44} />
        <div className={styles.words}>
          <strong>
            <EmojiText text={name} />
          </strong>
          <p>{memberCountLabel(memberCount)}</p>
        </div>
      </div>
      {!preview && onOpen && <div>{nextStep(onOpen)}</div>}
      {problem && <Note text={problem} />}
    </Tile>
  );
}
