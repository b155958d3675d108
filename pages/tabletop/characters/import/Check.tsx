import { type SubmitEvent, useState } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Field } from "../../../foundation/controls/Field";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { createCharacter } from "../../basics/actions/characters";
import { useCfStore } from "../../basics/cf";
import { normalizeSheet } from "../../rules/normalizeSheet";
import { BringActions } from "./BringActions";
import shared from "./bring.module.css";
import styles from "./Check.module.css";
import { type Draft, levelsLine } from "./draft";
import type { BringProps } from "./ImportPanel";
import { MainNumbers, type Numbers } from "./MainNumbers";

const NAME_MAX = 60;

interface Props extends Pick<BringProps, "onBack" | "onMade"> {
  draft: Draft;
}

/** Its player looks over what was found, and brings the character to the table. */
export function Check({ draft, onBack, onMade }: Props) {
  const cf = useCfStore();
  const [typed, setTyped] = useState(draft.name);
  const [sheet, setSheet] = useState(draft.sheet);
  const [busy, run] = useBusy();
  const name = typed.trim();
  const { race, classes, hp, abilities, ac, speed } = sheet;
  const about = [race, levelsLine(classes), `from ${draft.source}`];

  function change({ hpMax, ...numbers }: Partial<Numbers>): void {
    setSheet((old) => {
      const max = hpMax ?? old.hp.max;
      return { ...old, ...numbers, hp: { ...old.hp, max, current: Math.min(old.hp.current, max) } };
    });
  }

  function send(event: SubmitEvent): void {
    event.preventDefault();
    if (!name) {
      cf.getState().say("Give them a name.");
      return;
    }
    void run(async () => {
      const made = await createCharacter(cf, { kind: "pc", name, sheet: normalizeSheet(sheet) });
      // Also when the window was closed meanwhile: the character is there.
      if (made) onMade(made);
    });
  }

  return (
    <form noValidate className={shared.screen} onSubmit={send}>
      <h3>Check what we found</h3>
      <div className={shared.fields} inert={busy}>
        <Field
          data-autofocus
          label="Name"
          maxLength={NAME_MAX}
          autoComplete="off"
          value={typed}
          onChange={setTyped}
        />
        <p className={shared.aside}>
          <EmojiText text={about.filter(Boolean).join(" · ")} />
        </p>
        <MainNumbers numbers={{ abilities, ac, speed, hpMax: hp.max }} onChange={change} />
      </div>
      <Findings draft={draft} />
      <BringActions stays={busy} onBack={onBack}>
        <Button type="submit" disabled={busy || !name} aria-busy={busy}>
          {busy ? "Saving…" : `Bring ${name || "them"} to the table`}
        </Button>
      </BringActions>
    </form>
  );
}

function Findings({ draft: { sheet, found, missing } }: Pick<Props, "draft">) {
  const count = sheet.spellcasting.spells.length;
  const lines = [...found, ...(count > 0 ? [`${count} spells matched to the rules`] : [])];
  return (
    <ul className={styles.findings}>
      {lines.map((line) => (
        <li key={line}>
          <span aria-hidden>✓</span>
          {line}
        </li>
      ))}
      {missing.map((line) => (
        <li key={line} data-missing>
          <span aria-hidden>!</span>
          {`${line}: fill it in on the sheet after`}
        </li>
      ))}
    </ul>
  );
}
