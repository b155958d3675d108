import { useId, useState } from "react";
import { flushSync } from "react-dom";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { Dialog } from "../../../../foundation/dialogs/Dialog";
import { useStepFocus } from "../../../../foundation/layers/useStepFocus";
import { useAfterChange } from "../../../../foundation/useAfterChange";
import { useQuietCopy } from "../../../administration/basics/pageCopy";
import { discordBridge } from "../bridge";
import styles from "./DiscordSetup.module.css";
import { Head } from "./Head";
import { PairStep } from "./PairStep";
import type { Linked } from "./plan";
import { TellStep } from "./TellStep";

interface Props {
  onClose: () => void;
}

/** Pairs the channels of a server on Discord with nebulas in one go. It goes when the link does. */
export function DiscordSetup({ onClose }: Props) {
  const info = useQuietCopy(discordBridge);
  const bridge = info?.available ? info.bridge : null;
  const isLinked = bridge !== null;
  useAfterChange(isLinked, () => isLinked || onClose());
  return info?.available && bridge && <Wizard linked={{ ...info, bridge }} onClose={onClose} />;
}

function Wizard({ linked, onClose }: Props & { linked: Linked }) {
  const titleId = useId();
  const [busy, run] = useBusy();
  /** How many pairs were made, once they are. */
  const [made, setMade] = useState<number | null>(null);
  const step = useStepFocus(made);
  const work = { busy, run, onClose };

  /** What is under way goes on without the dialog. */
  function leave(goOn: () => void): void {
    flushSync(onClose);
    goOn();
  }

  return (
    <Dialog
      aria-labelledby={titleId}
      width={960}
      className={styles.dialog}
      onClose={() => busy || onClose()}
      onLeave={leave}
    >
      <Head
        titleId={titleId}
        guildName={linked.bridge.guildName}
        isPaired={made !== null}
        busy={busy}
        onClose={onClose}
      />
      <div ref={step} className={styles.step}>
        {made === null ? (
          <PairStep {...work} linked={linked} onBridged={setMade} />
        ) : (
          <TellStep {...work} made={made} />
        )}
      </div>
    </Dialog>
  );
}
