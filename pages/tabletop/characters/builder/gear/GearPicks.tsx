/*
 * Shows a select for each single pick that an option leaves open and stores the chosen item's id
 * in gear.picks under that pick's key. A key without an entry shows "Choose…" and marks its row as
 * open.
 */
import { Labelled } from "../../../../foundation/controls/Labelled";
import { Select } from "../../../../foundation/controls/Select";
import type { GearPick } from "../../../rules/gearTable";
import type { SrdItem } from "../../../rules/reference";
import { type GearSelection, pickChoices, pickKeys } from "../../../rules/startingGear";
import styles from "./GearPicks.module.css";
import { PICK_LABEL } from "./words";

export interface GearProps {
  items: readonly SrdItem[];
  gear: GearSelection;
  /**
   * Takes a function from the current gear to the next one, so a change keeps what others have set
   * meanwhile.
   */
  onChange: (change: (gear: GearSelection) => GearSelection) => void;
}

/**
 * The prefix has to be "c" and the line's number for picks within a line, because withOption finds
 * the keys to clear by "c0." and the like.
 */
interface Props extends GearProps {
  /** Of their keys. */
  prefix: string;
  /**
   * One entry can ask for several items: with a count of 2 it becomes two selects.
   */
  picks: readonly GearPick[];
}

const choiceText = ({ name, weapon }: SrdItem) =>
  weapon ? `${name} (${weapon.damage} ${weapon.type})` : name;

/** What an option leaves to its player. */
export const GearPicks = ({ prefix, picks, items, gear, onChange }: Props) => (
  <div className={styles.picks}>
    {pickKeys(prefix, picks).map(({ key, pick }) => (
      <div key={key} data-open={!gear.picks[key]}>
        <Labelled label={`Choose ${PICK_LABEL[pick.from]}`}>
          {(id) => (
            <Select
              id={id}
              value={gear.picks[key] ?? ""}
              options={[
                { value: "", label: "Choose…", disabled: true },
                ...pickChoices(pick, items).map((item) => ({
                  value: item.id,
                  label: choiceText(item),
                })),
              ]}
              onChange={(id) =>
                onChange((gear) => ({ ...gear, picks: { ...gear.picks, [key]: id } }))
              }
            />
          )}
        </Labelled>
      </div>
    ))}
  </div>
);
