import { useState } from "react";
import type { Character } from "../../../../bridge/records/tabletop/Character";
import { Button } from "../../../foundation/controls/Button";
import { useCf } from "../../basics/cf";
import { characterBy } from "../../basics/sheets/sheetOf";
import { CharacterBuilder } from "../builder/CharacterBuilder";
import { NewCharacter } from "./NewCharacter";
import { PublicShort } from "./PublicShort";
import { SheetChoice } from "./SheetChoice";
import styles from "./SheetPanel.module.css";
import { ShortSheet } from "./ShortSheet";
import { isMine, shownId } from "./shown";

/** One character beside the map, and the way to new ones. */
export function SheetPanel() {
  const [picked, setPicked] = useState<string | null>(null);
  const [isBuilding, setBuilding] = useState(false);
  const shown = useCf((table) => shownId(table, picked));
  const isGm = useCf((table) => table.isGm);
  const isNew = useCf(
    (table) => !table.isGm && !table.t.characters.some((each) => isMine(table, each)),
  );
  const openSheet = useCf((table) => table.openSheet);

  function show({ id }: Character): void {
    setPicked(id);
    openSheet(id);
  }

  return (
    <section aria-label="Character sheet" className={styles.panel}>
      <SheetChoice shown={shown} onPick={setPicked} />
      {shown && <Shown key={shown} characterId={shown} />}
      {isNew && <Welcome onBuild={() => setBuilding(true)} />}
      {isGm && <NewCharacter onBuild={() => setBuilding(true)} onMade={show} />}
      {isBuilding && <CharacterBuilder onClose={() => setBuilding(false)} onMade={show} />}
    </section>
  );
}

/** Whatever I have of it. Nothing of somebody who is on the map, but unknown to me. */
function Shown({ characterId }: { characterId: string }) {
  const isFull = useCf(({ t }) => characterBy(t, characterId)?.full);
  const known = useCf(({ t }) => {
    const character = characterBy(t, characterId);
    return character?.full === false ? character : null;
  });
  if (known) return <PublicShort character={known} />;
  return isFull && <ShortSheet characterId={characterId} />;
}

const Welcome = ({ onBuild }: { onBuild: () => void }) => (
  <div className={styles.make}>
    <h2>Make your character</h2>
    <p>
      Build one step by step, import a character sheet PDF, or copy the numbers in from another
      sheet.
    </p>
    <Button small onClick={onBuild}>
      Bring or build your character
    </Button>
  </div>
);
