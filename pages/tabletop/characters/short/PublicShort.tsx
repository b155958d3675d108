/*
 * Draws the short card of a character that the table holds without its sheet. The numbers all come
 * from the summary that such a record carries instead, and the button opens the window for the
 * same character.
 */
import type { Character } from "../../../../bridge/records/tabletop/Character";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useCf } from "../../basics/cf";
import { Portrait } from "../../basics/Portrait";
import { ShortHp } from "./ShortHp";
import styles from "./ShortSheet.module.css";
import { Stat } from "./Stat";

/**
 * The full flag tells the two kinds of record apart; narrowing by it is what lets the code below
 * read summary.
 */
type PublicCharacter = Extract<Character, { full: false }>;

/** What I may know of somebody else's character. */
export function PublicShort({ character }: { character: PublicCharacter }) {
  const { id, name, ownerId, summary } = character;
  // Either text may be empty and is then left out with its dot: no race and "Bard 2" gives just
  // "Bard 2". A level of 0 shows as a dash.
  const { race, classLine, hp, ac, level } = summary;
  const openSheet = useCf((table) => table.openSheet);
  // Without an owner no name is looked up, and the line about the player is not drawn.
  const player = useCf((table) => ownerId && table.nameOf(ownerId));
  return (
    <article className={styles.sheet}>
      <header className={styles.head}>
        <Portrait character={character} ring="good" />
        <div>
          <h2>
            <EmojiText text={name} />
          </h2>
          <p>
            <EmojiText text={[race, classLine].filter(Boolean).join(" · ")} />
          </p>
          {player && (
            <p>
              <EmojiText text={`Played by ${player}`} />
            </p>
          )}
        </div>
      </header>
      <ShortHp hp={hp} />
      <div className={styles.stats}>
        <Stat label="Armor class" value={ac} />
        <Stat label="Level" value={level || "—"} />
      </div>
      <div className={styles.ways}>
        <Button small look="quiet" onClick={() => openSheet(id)}>
          <span>
            <EmojiText text={`Open ${name}'s sheet`} />
          </span>
        </Button>
      </div>
    </article>
  );
}
