/*
 * Shows a card with one roll button for each fighter that the store reports as still to roll, and
 * plays a sound for it. The card is mounted only while somebody is waiting, so it leaves by itself
 * after the last roll.
 */
import { useShallow } from "zustand/react/shallow";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useOnce } from "../../../foundation/rows/useOnce";
import { playSound } from "../../../foundation/sounds/playback";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { rollOwn } from "../../basics/actions/fight";
import { useCf, useCfStore } from "../../basics/cf";
import { unrolledOf } from "../../basics/turns";
import { MapCard } from "../MapCard";
import styles from "./InitiativePrompt.module.css";

/** Asks players to roll for initiative. */
export function InitiativePrompt() {
  // Reduced to a boolean, so this part changes only when the waiting starts or ends, not with each
  // roll.
  const isAsking = useCf((cf) => unrolledOf(cf).length > 0);
  return isAsking && <Prompt />;
}

function Prompt() {
  const cf = useCfStore();
  // Compared item by item, since a selector that builds a new list each time would otherwise look
  // changed at every store update.
  const waiting = useCf(useShallow(unrolledOf));
  const { once } = useOnce();
  // The key is constant, so a shrinking list of buttons doesn't count as a change and sets off no
  // further sound.
  useAfterChange("asks", () => playSound("friendRequest"));

  return (
    <MapCard role="alertdialog" aria-label="Roll for initiative">
      <header className={styles.words}>
        <h2>Roll for initiative!</h2>
        <p>The fight starts once everyone has rolled.</p>
      </header>
      {waiting.map(({ tokenId, name }) => (
        <Button key={tokenId} small {...once(() => rollOwn(cf, tokenId))}>
          <span>
            <EmojiText text={waiting.length > 1 ? `Roll d20 for ${name}` : "Roll d20"} />
          </span>
        </Button>
      ))}
    </MapCard>
  );
}
