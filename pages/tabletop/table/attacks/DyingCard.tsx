/*
 * Shows a card for rolling death saves while the player's own character is down. dyingOf decides
 * from the table's state whether there is such a character, and the card comes and goes with its
 * answer. The roll's result takes two ways: the line goes on the card, and an outcome that ends
 * the dying is also said as a table message. The pips follow the sheet, not the roll's answer.
 */
import { useId, useState } from "react";
import type { Character } from "../../../../bridge/records/tabletop/Character";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { rollDeathSave } from "../../basics/actions/deathSaves";
import { type CfContextValue, useCf, useCfStore } from "../../basics/cf";
import { sheetOf } from "../../basics/sheets/sheetOf";
import { useWorkOn } from "../../basics/useWorkOn";
import type { SheetDeathSaves } from "../../rules/sheet";
import { DieFace } from "../dice/DieFace";
import { MapCard } from "../MapCard";
import { Pips } from "../Pips";
import styles from "./DyingCard.module.css";
import { deathSaveLine, isLast } from "./deathSaveWords";

/** My first character, while it is between life and death. */
export function dyingOf({ t, me }: CfContextValue): Character | null {
  // Stops at the first match: if that character is at 4 hit points and a second one of the same
  // player is at 0, no card shows.
  const mine = t.characters.find(({ kind, ownerId, full }) => {
    return full && kind === "pc" && ownerId === me.id;
  });
  const sheet = sheetOf(mine);
  // Without a sheet this compares undefined with 0, which is false, so such a character is not
  // dying. One that is stable or dead stays at 0 but has nothing left to roll for.
  const isDying = sheet?.hp.current === 0 && !sheet.deathSaves.dead && !sheet.deathSaves.stable;
  return (isDying && mine) || null;
}

/** At 0 hit points, a player rolls for the life of their character. */
export function DyingCard() {
  const character = useCf(dyingOf);
  const saves = sheetOf(character)?.deathSaves;
  return character && saves && <Dying key={character.id} character={character} saves={saves} />;
}

function Dying({ character, saves }: { character: Character; saves: SheetDeathSaves }) {
  const cf = useCfStore();
  const [title, text] = [useId(), useId()];
  // Lives as long as the card. The key on the character's id makes another character start without
  // an old line.
  const [last, setLast] = useState<string | null>(null);
  const { busy, rests, run } = useWorkOn(character.id);
  const roll = () =>
    run(async () => {
      const save = await rollDeathSave(cf, character.id);
      // Without a save there is nothing to tell, and the line of the roll before stays.
      if (!save) return;
      const line = deathSaveLine(character.name, save);
      setLast(line);
      // The changed sheet can arrive before this answer and take the card away, and then setLast
      // shows nothing. The message is outside the card, so the last word is still read.
      if (isLast(save)) cf.getState().say(line);
    });
  return (
    <MapCard role="alertdialog" aria-labelledby={title} aria-describedby={text}>
      <header className={styles.head}>
        <p>0 hit points</p>
        <h2 id={title}>
          <EmojiText text={character.name} /> is down
        </h2>
      </header>
      <p id={text} className={styles.text}>
        Roll a death save on your turn: 10 or higher is a success, three successes and you're
        stable. Three failures and you die. A 20 brings you back with 1 HP; healing does too.
      </p>
      <div aria-live="polite" className={styles.saves}>
        <p>
          Successes <Pips n={saves.successes} tone="good" label="successes" />
        </p>
        <p>
          Failures <Pips n={saves.failures} tone="bad" label="failures" />
        </p>
        {last && (
          <strong>
            <EmojiText text={last} />
          </strong>
        )}
      </div>
      <div className={styles.roll}>
        {/* The second half of a double click would roll once more, after a quick answer. */}
        <Button
          disabled={rests}
          aria-busy={busy}
          onClick={({ detail }) => detail < 2 && void roll()}
        >
          <DieFace value={20} size={26} />
          {busy ? "Rolling…" : "Roll a death save"}
        </Button>
      </div>
    </MapCard>
  );
}
