/*
 * Offers what can be done with the creature of a stat block: put it on the map, edit a copy, or
 * open its full sheet. The first three go through one `run`, so while one works they are all
 * disabled. `placeSome` and `editableCopy` do the work. The full sheet just opens, for a creature
 * of the campaign.
 */
import { type MouseEvent, useState } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { useCf, useCfStore } from "../../basics/cf";
import { usePlace } from "../../basics/placing/usePlace";
import { editableCopy, placeSome } from "./copies";
import type { Creature } from "./creature";
import styles from "./StatBlock.module.css";

const HOW_MANY_HIDDEN = 3;

export function Placing({ creature }: { creature: Creature }) {
  const { character } = creature;
  const cf = useCfStore();
  const place = usePlace();
  const hasScene = useCf(({ t }) => t.scene !== null);
  const [busy, run] = useBusy();
  // Keeps the last name after the work has ended, so it tells something only together with `busy`.
  const [doing, setDoing] = useState("");

  // Gives back the work instead of starting it, since this is called while rendering.
  const placeThem = (count: number, hidden: boolean) => () =>
    placeSome(cf, place, creature, count, hidden);
  async function editCopy(isWanted: () => boolean): Promise<void> {
    const copy = await editableCopy(cf, creature);
    // Whoever has closed the stat block meanwhile is somewhere else.
    if (copy && isWanted()) cf.getState().openSheet(copy.id);
  }
  /** Only one of them works at a time, and shows it. */
  const does = (name: string, work: Parameters<typeof run>[0]) => ({
    small: true,
    disabled: busy,
    "aria-busy": busy && doing === name,
    // `detail` counts clicks in a row: the second of a double click has 2 and is dropped, so it
    // can't place a second creature. A press by keyboard has 0 and passes.
    onClick({ detail }: MouseEvent) {
      if (detail > 1) return;
      setDoing(name);
      void run(work);
    },
  });
  // Spread after `does`, so its `disabled` wins over the one there. With a scene it is `false`,
  // which spreads to nothing and leaves `disabled` to `busy`.
  const noScene = !hasScene && { disabled: true };

  return (
    <footer className={styles.placing}>
      <Button {...does("place", placeThem(1, false))} {...noScene}>
        Place on the map
      </Button>
      <Button look="quiet" {...does("hide", placeThem(HOW_MANY_HIDDEN, true))} {...noScene}>
        Place {HOW_MANY_HIDDEN}, hidden
      </Button>
      <Button look="quiet" {...does("copy", editCopy)}>
        Edit a copy
      </Button>
      {character && (
        <Button look="quiet" small onClick={() => cf.getState().openSheet(character.id)}>
          Full sheet
        </Button>
      )}
    </footer>
  );
}
