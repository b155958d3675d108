import type { Dispatch, SetStateAction } from "react";
import { Field, TextArea } from "../../../foundation/controls/Field";
import styles from "./CopiedFields.module.css";
import { MainNumbers } from "./MainNumbers";
import { Proficiencies } from "./Proficiencies";
import type { Copied } from "./quickSheet";

const SPECIES_MAX = 60;

interface Props {
  copied: Copied;
  /** As it stands, typed or not. */
  classLine: string;
  onChange: Dispatch<SetStateAction<Copied>>;
}

export function CopiedFields({ copied, classLine, onChange }: Props) {
  const change = (changes: Partial<Copied>) => onChange((old) => ({ ...old, ...changes }));
  return (
    <>
      <div className={styles.pair}>
        <Field
          data-autofocus
          label="Class and level (e.g. “Ranger 5” or “Fighter 3 / Wizard 2”)"
          autoComplete="off"
          value={classLine}
          onChange={(line) => change({ classLine: line })}
        />
        <Field
          label="Species"
          maxLength={SPECIES_MAX}
          autoComplete="off"
          value={copied.species}
          onChange={(species) => change({ species })}
        />
      </div>
      <MainNumbers
        withModifiers
        numbers={copied.numbers}
        onChange={(numbers) =>
          onChange((old) => ({ ...old, numbers: { ...old.numbers, ...numbers } }))
        }
      />
      <Proficiencies copied={copied} onChange={onChange} />
      <div className={styles.pair}>
        <TextArea
          label="Spells (names, one per line or separated by commas)"
          rows={3}
          value={copied.spells}
          onChange={(spells) => change({ spells })}
        />
        <TextArea
          label="Anything else (features, items, notes)"
          rows={3}
          value={copied.notes}
          onChange={(notes) => change({ notes })}
        />
      </div>
    </>
  );
}
