/*
 * Describes the tabs of a full sheet as data: an id, a label and a function that draws the
 * content. Whoever shows a tab calls its draw with the character and the way to roll, so no
 * content is made until it is asked for.
 */
import type { ReactNode } from "react";
import type { RollMode } from "../../rules/rollTexts";
import { ActionsSection } from "../actions/ActionsSection";
import styles from "../columns.module.css";
import { FeaturesTab } from "../features/FeaturesTab";
import { NotesTab } from "../features/NotesTab";
import { InventoryTab } from "../inventory/InventoryTab";
import { Overview } from "../overview/Overview";
import type { RollCheck } from "../rollCheck";
import { SpellsSection } from "../spells/SpellsSection";

interface Given {
  characterId: string;
  rollWith: RollMode;
  rollCheck: RollCheck;
}

interface SheetTab {
  id: string;
  label: string;
  /** Which one its character concentrates on. */
  showsSpell?: boolean;
  /**
   * A plain function, not a component: state and hooks belong in the components that it returns.
   * Each tab takes from the given values only what its content needs.
   */
  draw: (given: Given) => ReactNode;
}

/** The first that shows. */
export const OVERVIEW: SheetTab = {
  id: "overview",
  label: "Overview",
  showsSpell: true,
  draw: ({ characterId, rollCheck }) => (
    <Overview characterId={characterId} rollCheck={rollCheck} />
  ),
};

export const SHEET_TABS: SheetTab[] = [
  OVERVIEW,
  {
    id: "actions",
    label: "Actions",
    // The spells stand in two tabs: here in columns beside the actions, and under Spells alone and
    // wide.
    draw: ({ characterId, rollWith }) => (
      <div className={styles.columns}>
        <ActionsSection characterId={characterId} rollWith={rollWith} />
        <SpellsSection characterId={characterId} rollWith={rollWith} />
      </div>
    ),
  },
  {
    id: "spells",
    label: "Spells",
    showsSpell: true,
    draw: ({ characterId, rollWith }) => (
      <SpellsSection characterId={characterId} rollWith={rollWith} wide />
    ),
  },
  {
    id: "features",
    label: "Features",
    draw: ({ characterId }) => <FeaturesTab characterId={characterId} />,
  },
  {
    id: "inventory",
    label: "Inventory",
    draw: ({ characterId }) => <InventoryTab characterId={characterId} />,
  },
  {
    id: "notes",
    label: "Notes",
    draw: ({ characterId }) => <NotesTab characterId={characterId} />,
  },
];
