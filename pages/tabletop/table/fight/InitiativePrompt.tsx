import { useShallow } from "zustand/react/shallow";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { playSound } from "../../../foundation/sounds/playback";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { type CfContextValue, useCf, useCfStore } from "../../basics/cf";
import { MapCard } from "../MapCard";
import { rollOwn } from "./changes";
import { isMine } from "./fighters";
import styles from "./InitiativePrompt.module.css";

/** Mine that have not rolled yet. */
function waitingOf(cf: CfContextValue) {
  const { combat } = cf.t;
  if (!combat?.rolling) return [];
  return combat.entries.filter((fighter) => fighter.init === null && isMine(cf, fighter));
}

/** Asks players to roll for initiative. */
export function InitiativePrompt() {
  const isAsking = useCf((cf) => waitingOf(cf).length > 0);
  return isAsking && <Prompt />;
}

function Prompt() {
  const cf = useCfStore();
  const waiting = useCf(useShallow(waitingOf));
  const [busy, run] = useBusy();
  useAfterChange("asks", () => playSound("friendRequest"));

  function roll(button: HTMLElement, tokenId: string): void {
    passFocusUp(button);
    void run(() => rollOwn(cf, tokenId));
  }

  return (
    <MapCard role="alertdialog" aria-label="Roll for initiative">
      <header className={styles.words}>
        <h2>Roll for initiative!</h2>
        <p>The fight starts once everyone has rolled.</p>
      </header>
      {waiting.map(({ tokenId, name }) => (
        <Button
          key={tokenId}
          small
          disabled={busy}
          onClick={({ currentTarget }) => roll(currentTarget, tokenId)}
        >
          <span>
            <EmojiText text={waiting.length > 1 ? `Roll d20 for ${name}` : "Roll d20"} />
          </span>
        </Button>
      ))}
    </MapCard>
  );
}
