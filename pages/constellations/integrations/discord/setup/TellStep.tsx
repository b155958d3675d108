import { useState } from "react";
import { answerOf } from "../../../../foundation/answers/session";
import type { useBusy } from "../../../../foundation/answers/useBusy";
import { Button } from "../../../../foundation/controls/Button";
import { Checkbox } from "../../../../foundation/controls/Checkbox";
import { Card } from "../../../../foundation/rows/Section";
import { counted } from "../../../../foundation/text/counted";
import { showToast } from "../../../../foundation/toast";
import { toggled } from "../../../../foundation/toggled";
import { useHere } from "../../../basics/here";
import { BridgeIcon } from "../BridgeIcon";
import { discordApi } from "../bridge";
import styles from "./TellStep.module.css";

interface Props {
  made: number;
  busy: boolean;
  run: ReturnType<typeof useBusy>[1];
  onClose: () => void;
}

const SIDES = [
  { where: "discord", label: "Post the note in each bridged Discord channel" },
  { where: "nimbro", label: "Post the note in each bridged nebula" },
] as const;

export function TellStep({ made, busy, run, onClose }: Props) {
  const { constellationId } = useHere();
  const [sides, setSides] = useState(SIDES.map(({ where }) => where));

  const post = () =>
    run(async (isWanted) => {
      for (const { where } of SIDES) {
        if (!sides.includes(where)) continue;
        if (!(await answerOf(discordApi.postNote(constellationId, where), showToast))) return;
      }
      if (isWanted()) onClose();
    });

  return (
    <>
      <div className={styles.tell}>
        <span className={styles.mark}>
          <BridgeIcon size={32} strokeWidth={1.8} />
        </span>
        <h3>
          {counted(made, "channel")} {made === 1 ? "is" : "are"} bridged. Let people know.
        </h3>
        <p>
          Both sides already show “Messages here are also shared with …” at the top of each bridged
          channel. A post makes sure nobody’s surprised.
        </p>
        <Card>
          {SIDES.map(({ where, label }) => (
            <Checkbox
              key={where}
              checked={sides.includes(where)}
              disabled={busy}
              onChange={() => setSides(toggled(sides, where))}
            >
              {label}
            </Checkbox>
          ))}
        </Card>
      </div>
      <footer>
        <Button look="quiet" disabled={busy} onClick={onClose}>
          Skip
        </Button>
        <Button disabled={busy || sides.length === 0} aria-busy={busy} onClick={post}>
          Post and finish
        </Button>
      </footer>
    </>
  );
}
