import { type FormEvent, useMemo, useRef, useState } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Checkbox } from "../../../foundation/controls/Checkbox";
import { Select } from "../../../foundation/controls/Select";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import { useCf, useCfStore } from "../../basics/cf";
import { useSheet } from "../../basics/sheets/useSheetEditor";
import { useWayBack } from "../../basics/useWayBack";
import { DICE_MAX_LENGTH, parseDice } from "../../rules/dice";
import { spellSaveDc } from "../../rules/numbers";
import { ABILITIES, type Ability } from "../../rules/vocabulary";
import { LineBox } from "../../table/LineBox";
import { AreaTargets } from "./AreaTargets";
import { castWithSave } from "./castWithSave";
import { saveTargets } from "./saveTargets";

const SAVES = ABILITIES.map((ability) => ({
  value: ability,
  label: `${ability.toUpperCase()} save`,
}));

const AREAS = [0, 5, 10, 15, 20, 30, 40].map((feet) => ({
  value: feet,
  label: feet === 0 ? "Just the target" : `Everyone within ${feet} ft of the target`,
}));

function useTargets(feet: number) {
  const tokens = useCf(({ t }) => t.tokens);
  const grid = useCf(({ t }) => t.scene?.grid ?? null);
  const isGm = useCf((table) => table.isGm);
  const targetId = useCf((table) => table.targetId);
  return useMemo(
    () => saveTargets({ tokens, grid, isGm }, targetId, feet),
    [tokens, grid, isGm, targetId, feet],
  );
}

interface Props {
  characterId: string;
  casterId: string;
  onClose: () => void;
}

const START = { ability: "dex" as Ability, damage: "2d8", half: true };

export function SaveSpellForm({ characterId, casterId, onClose }: Props) {
  const cf = useCfStore();
  const form = useWayBack<HTMLFormElement>();
  const damageBox = useRef<HTMLInputElement>(null);
  const dc = useSheet(characterId, spellSaveDc);
  const [spell, setSpell] = useState(START);
  const [feet, setFeet] = useState(0);
  const [skipped, setSkipped] = useState<string[]>([]);
  const [busy, run] = useBusy();
  const targets = useTargets(feet);
  const chosen = targets.filter(({ id }) => !skipped.includes(id));
  const set = (changes: Partial<typeof START>) => setSpell((now) => ({ ...now, ...changes }));

  function submit(event: FormEvent): void {
    event.preventDefault();
    const read = parseDice(spell.damage);
    if (!read.ok) {
      cf.getState().say(read.error);
      damageBox.current?.focus();
      return;
    }
    const targetTokenIds = chosen.map(({ id }) => id);
    if (targetTokenIds.length === 0) return;
    const cast = { ...spell, characterId, casterTokenId: casterId, targetTokenIds };
    void run(async (isWanted) => {
      if ((await castWithSave(cf, cast)) && isWanted()) onClose();
    });
  }

  return (
    <form ref={form} aria-label="Cast a spell with a saving throw" onSubmit={submit}>
      <OnEscape onEscape={onClose} />
      <strong>DC {dc}</strong>
      <Select
        ref={takeFocus}
        aria-label="Saving throw"
        options={SAVES}
        value={spell.ability}
        onChange={(ability) => set({ ability })}
      />
      <LineBox
        ref={damageBox}
        label="Damage dice"
        title="Damage dice"
        spellCheck={false}
        maxLength={DICE_MAX_LENGTH}
        value={spell.damage}
        onChange={(damage) => set({ damage })}
      />
      <Checkbox checked={spell.half} onChange={(half) => set({ half })}>
        Half on a save
      </Checkbox>
      <Select
        aria-label="Who it hits"
        options={AREAS}
        value={feet}
        onChange={(next) => {
          setFeet(next);
          setSkipped([]);
        }}
      />
      {feet > 0 && (
        <AreaTargets targets={targets} casterId={casterId} skipped={skipped} onSkip={setSkipped} />
      )}
      <footer>
        <Button type="submit" small disabled={busy || chosen.length === 0} aria-busy={busy}>
          Cast{chosen.length > 1 && ` at ${chosen.length}`}
        </Button>
        <Button look="quiet" small onClick={onClose}>
          Cancel
        </Button>
      </footer>
    </form>
  );
}

const takeFocus = (control: HTMLElement | null) => control?.focus();
