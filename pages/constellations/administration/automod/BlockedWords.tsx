/*
 * Shows the switch for blocked words and a chip for each word, with removing and adding offered
 * only to those who can edit. The `opener` ref is made here and attached inside `AddWord`, so that
 * both can send the focus to the same button.
 */
import { useRef } from "react";
import type { AutoModSettings } from "../../../../bridge/records/constellations/AutoMod";
import { Chips } from "../../../foundation/controls/Chips";
import { Card } from "../../../foundation/rows/Section";
import { SwitchRow } from "../../../foundation/rows/SwitchRow";
import { useHere } from "../../basics/here";
import { AddWord } from "./AddWord";
import { changeAutomod } from "./automod";
import styles from "./BlockedWords.module.css";

interface Props extends Pick<AutoModSettings, "wordsOn" | "words"> {
  canEdit: boolean;
}

export function BlockedWords({ wordsOn, words, canEdit }: Props) {
  const { constellationId } = useHere();
  const opener = useRef<HTMLButtonElement>(null);

  // `words` still holds the removed one at this point, so a length of 1 means that no chip will be
  // left to take the focus.
  function remove(removed: string): void {
    // Otherwise the next word has the focus.
    if (words.length === 1) opener.current?.focus();
    // Leaves `wordsOn` alone: the switch stays on even when the last word goes.
    void changeAutomod(constellationId, (old) => ({
      words: old.words.filter((word) => word !== removed),
    }));
  }

  return (
    <Card>
      <SwitchRow
        label="Blocked words"
        about="Messages with these are hidden before anyone sees them."
        on={wordsOn}
        onChange={(on) => void changeAutomod(constellationId, () => ({ wordsOn: on }))}
      />
      <div className={styles.words}>
        <div className={styles.chips}>
          {words.length > 0 && <Chips texts={words} onRemove={canEdit ? remove : undefined} />}
          {canEdit && <AddWord opener={opener} words={words} />}
        </div>
        <p>
          When found: <b>Hide the message and tell moderators</b> · catches l33t spellings too
        </p>
      </div>
    </Card>
  );
}
