import type { ComponentProps } from "react";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../../foundation/icons/editing";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { changeEntry, keyed } from "../../basics/sheets/entries";
import type { SheetChange } from "../../basics/sheets/openEdits";
import { useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { countHitDice } from "../../rules/hitPoints";
import type { SheetHitDice, SheetResource } from "../../rules/sheet";
import { InWords } from "../InWords";
import { spent } from "../spells/slots";
import { AddResource } from "./AddResource";
import styles from "./Resources.module.css";

const REST: Record<SheetResource["reset"], string> = {
  short: " · short rest",
  long: " · long rest",
  none: "",
};

function hitDiceText(pools: readonly SheetHitDice[]): string {
  const { left, all } = countHitDice(pools);
  const dice = pools.map(({ die }) => `d${die}`).join("+");
  return `${left} of ${all}${dice && ` ${dice}`}${REST.short}`;
}

/** What comes back with a rest, or never. */
export function Resources({ characterId }: { characterId: string }) {
  const hitDice = useSheet(characterId, (sheet) => hitDiceText(sheet.hitDice));
  const resources = useSheet(characterId, (sheet) => sheet.resources);
  const { canEdit, change, count } = useSheetEditor(characterId);
  const withEntry =
    (key: string, make: (newest: SheetResource) => SheetResource | null): SheetChange =>
    (sheet) => ({ ...sheet, resources: changeEntry(sheet.resources, key, make) });
  return (
    <>
      <h4 className={styles.title}>Class resources</h4>
      <ul aria-label="Class resources" tabIndex={-1} className={styles.resources}>
        <li>
          <strong>Hit dice</strong>
          <span className={styles.state}>{hitDice}</span>
        </li>
        <li>
          <Inspiration characterId={characterId} />
        </li>
        {keyed(resources).map(([key, resource]) => (
          <Resource
            key={key}
            resource={resource}
            canEdit={canEdit}
            onSpend={(by) => count(withEntry(key, (newest) => spent(newest, by)))}
            onRemove={() => change(withEntry(key, () => null))}
          />
        ))}
      </ul>
      {canEdit && (
        <AddResource
          onAdd={(resource) =>
            change((sheet) => ({ ...sheet, resources: [...sheet.resources, resource] }))
          }
        />
      )}
    </>
  );
}

function Inspiration({ characterId }: { characterId: string }) {
  const isReady = useSheet(characterId, (sheet) => sheet.inspiration === true);
  const { canEdit, change } = useSheetEditor(characterId);
  const toggle = () =>
    change(({ inspiration: _, ...sheet }) => (isReady ? sheet : { ...sheet, inspiration: true }));
  return (
    <button
      type="button"
      aria-pressed={isReady}
      disabled={!canEdit}
      className={styles.inspiration}
      onClick={({ detail }) => detail < 2 && toggle()}
    >
      <strong>Inspiration</strong>{" "}
      <span className={isReady ? styles.ready : styles.state}>
        {isReady ? "● ready" : "○ none"}
      </span>
    </button>
  );
}

interface ResourceProps {
  resource: SheetResource;
  canEdit: boolean;
  onSpend: (by: 1 | -1) => void;
  onRemove: () => void;
}

/** A button with nothing left to do only looks so: it keeps the focus. */
function Resource({ resource, canEdit, onSpend, onRemove }: ResourceProps) {
  const { name, max, used, reset } = resource;
  return (
    <li>
      <strong>
        <EmojiText text={name} />
      </strong>
      <span className={styles.state}>{`${max - used} of ${max}${REST[reset]}`}</span>
      {canEdit && (
        <span className={styles.tools}>
          <Tool label={`Use one ${name}`} aria-disabled={used >= max} onClick={() => onSpend(1)}>
            Use
          </Tool>
          <Tool
            label={`Get one ${name} back`}
            aria-disabled={used === 0}
            onClick={() => onSpend(-1)}
          >
            +1
          </Tool>
          <Tool
            label={`Remove ${name}`}
            onClick={({ currentTarget, detail }) => {
              // The next one comes to its place, under the second half of a double click.
              if (detail > 1) return;
              passFocusUp(currentTarget);
              onRemove();
            }}
          >
            <CloseIcon size={10} />
          </Tool>
        </span>
      )}
    </li>
  );
}

interface ToolProps extends ComponentProps<"button"> {
  label: string;
}

const Tool = ({ label, children, ...button }: ToolProps) => (
  <button type="button" title={label} className={styles.tool} {...button}>
    <InWords name={label}>
      <span>{children}</span>
    </InWords>
  </button>
);
