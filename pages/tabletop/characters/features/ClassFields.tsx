import { Labelled } from "../../../foundation/controls/Labelled";
import { Select } from "../../../foundation/controls/Select";
import { useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { LEVEL_MAX } from "../../rules/numbers";
import type { HitDie } from "../../rules/sheet";
import type { Caster } from "../../rules/vocabulary";
import { NumField, TextField } from "./fields";
import { NO_CLASS, setClass } from "./setClass";

const HIT_DICE = ([6, 8, 10, 12] satisfies HitDie[]).map((value) => ({
  value,
  label: `d${value}`,
}));
const CASTERS: { value: Caster; label: string }[] = [
  { value: "none", label: "No" },
  { value: "full", label: "Full caster" },
  { value: "half", label: "Half caster" },
  { value: "third", label: "Third caster" },
  { value: "pact", label: "Pact magic" },
];
const NAME_MAX = 40;

/** Of the first class. Without one, the first change makes it. */
export function ClassFields({ characterId }: { characterId: string }) {
  const { canEdit, change } = useSheetEditor(characterId);
  const first = useSheet(characterId, ({ classes }) => classes[0]);
  const { level, hitDie, caster } = first ?? NO_CLASS;
  return (
    <>
      <div>
        <TextField
          label="Class"
          maxLength={NAME_MAX}
          disabled={!canEdit}
          value={first?.name ?? ""}
          onChange={(name) => change(setClass({ name: name.trim() || NO_CLASS.name }))}
        />
        <TextField
          label="Subclass"
          placeholder="Hunter"
          maxLength={NAME_MAX}
          disabled={!canEdit}
          value={first?.subclass ?? ""}
          onChange={(subclass) => change(setClass({ subclass: subclass.trim() }))}
        />
      </div>
      <div>
        <NumField
          label="Level"
          min={1}
          max={LEVEL_MAX}
          disabled={!canEdit}
          value={level}
          onChange={(next) => change(setClass({ level: next }, true))}
        />
        <Labelled small label="Hit die">
          {(id) => (
            <Select
              id={id}
              disabled={!canEdit}
              options={HIT_DICE}
              value={hitDie}
              actsAtOnce
              onChange={(next) => change(setClass({ hitDie: next }, true))}
            />
          )}
        </Labelled>
        <Labelled small label="Spellcaster">
          {(id) => (
            <Select
              id={id}
              disabled={!canEdit}
              options={CASTERS}
              value={caster}
              actsAtOnce
              onChange={(next) => change(setClass({ caster: next }, true))}
            />
          )}
        </Labelled>
      </div>
    </>
  );
}
