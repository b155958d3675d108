import type { SubmitEvent } from "react";
import type { DraftOf } from "../../../foundation/answers/drafts";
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

interface Props extends Pick<BringProps, "onMade"> {
  draft: Draft;
  /** Where it is kept. */
  form: DraftOf<{ draft: Draft | null }>;
}

/** Its player looks over what was found, and brings the character to the table. */
export function Check({ draft, form, onMade }: Props) {
  const cf = useCfStore();
  const [, run] = useBusy();
  const busy = form.isSending;
  const { sheet } = draft;
  const name = draft.name.trim();
  const { race, classes, hp, abilities, ac, speed } = sheet;
  const about = [race, levelsLine(classes), `from ${draft.source}`];

  function change({ hpMax, ...numbers }: Partial<Numbers>): void {
    const max = hpMax ?? hp.max;
    const points = { ...hp, max, current: Math.min(hp.current, max) };
    form.change({ draft: { ...draft, sheet: { ...sheet, ...numbers, hp: points } } });
  }

  function bring(event: SubmitEvent): void {
    event.preventDefault();
    if (!name) {
      cf.getState().say("Give them a name.");
      return;
    }
    void run(async () => {
      const body = { kind: "pc", name, sheet: normalizeSheet(sheet) } as const;
      const made = await form.whileSending(createCharacter(cf, body));
      // Also when the window was closed meanwhile: the character is there.
      if (made) onMade(made);
    });
  }

  return (
    <form noValidate className={shared.screen} onSubmit={bring}>
      <h3>Check what we found</h3>
      <div className={shared.fields} inert={busy}>
        <Field
          data-autofocus
          label="Name"
          maxLength={NAME_MAX}
          autoComplete="off"
          value={draft.name}
          onChange={(next) => form.change({ draft: { ...draft, name: next } })}
        />
        <p className={shared.aside}>
          <EmojiText text={about.filter(Boolean).join(" · ")} />
        </p>
        <MainNumbers numbers={{ abilities, ac, speed, hpMax: hp.max }} onChange={change} />
      </div>
      <Findings draft={draft} />
      <BringActions stays={busy} onBack={() => form.change({ draft: null })}>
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
