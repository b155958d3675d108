import { useMemo, useState } from "react";
import { useDraft } from "../../../../foundation/answers/drafts";
import type { useBusy } from "../../../../foundation/answers/useBusy";
import { Button } from "../../../../foundation/controls/Button";
import { counted } from "../../../../foundation/text/counted";
import { useConstellation, useHere } from "../../../basics/here";
import { can } from "../../../basics/rights";
import { DISCORD_PAIRS_MAX } from "../pairing";
import { bridgeAll } from "./bridging";
import { Channels } from "./Channels";
import { NebulasAfter } from "./NebulasAfter";
import styles from "./PairStep.module.css";
import { guessPicks, type Linked, openIn, type Picks, type Plan, planOf } from "./plan";

interface Props {
  linked: Linked;
  busy: boolean;
  run: ReturnType<typeof useBusy>[1];
  /** With how many pairs were made. There are chats that cross over by now. */
  onBridged: (made: number) => void;
  onClose: () => void;
}

export function PairStep({ linked, busy, run, onBridged, onClose }: Props) {
  const { constellationId } = useHere();
  const nebulas = useConstellation((detail) => detail.nebulas);
  const categories = useConstellation((detail) => detail.categories);
  const mayMake = useConstellation((detail) => can(detail, "manageNebulas"));
  const open = useMemo(
    () => openIn({ nebulas, categories }, linked),
    [nebulas, categories, linked],
  );
  const [guessed] = useState(() => Object.fromEntries(guessPicks(open)));
  const { fields, change } = useDraft(guessed, `channels for ${constellationId}`);
  const picks: Picks = new Map(Object.entries(fields));
  /** Stays in sight as it was, while one channel after the other is paired. */
  const [sent, setSent] = useState<Plan | null>(null);
  const plan = sent ?? planOf(open, picks, mayMake);
  const { chosen, textCount, voiceCount, isTooMuch } = plan;
  const action =
    chosen.length > 0 ? `Bridge ${counted(chosen.length, "channel")}` : "Pick at least one";

  const bridge = () =>
    run(async (isWanted) => {
      setSent(plan);
      const made = await bridgeAll(constellationId, chosen);
      if (!made || !isWanted()) return;
      const hasChats = linked.bridge.pairs.length > 0 || made.some(({ kind }) => kind === "text");
      if (made.length === 0) setSent(null);
      else if (hasChats) onBridged(made.length);
      else onClose();
    });

  return (
    <>
      <div className={styles.sides}>
        <Channels plan={plan} busy={busy} onPick={(more) => change(Object.fromEntries(more))} />
        <NebulasAfter nebulas={plan.after} />
      </div>
      <footer>
        <p className={styles.counts}>
          <strong>
            {textCount} of {DISCORD_PAIRS_MAX}
          </strong>{" "}
          pairs{voiceCount > 0 && ` · ${voiceCount} voice`} · Discord’s other channels stay
          Discord-only
          {isTooMuch && <em> · Too many: unpick some</em>}
        </p>
        <Button look="quiet" disabled={busy} onClick={onClose}>
          Skip for now
        </Button>
        <Button
          disabled={busy || chosen.length === 0 || isTooMuch}
          aria-busy={busy}
          onClick={bridge}
        >
          {busy ? "Bridging…" : action}
        </Button>
      </footer>
    </>
  );
}
