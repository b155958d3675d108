import type { ReactNode } from "react";
import { Labelled } from "../../../foundation/controls/Labelled";
import { NumberField } from "../../../foundation/controls/NumberField";
import { signed } from "../../basics/signed";
import { abilityMod } from "../../rules/numbers";
import { ABILITIES, type AbilityScores } from "../../rules/vocabulary";
import styles from "./MainNumbers.module.css";

/** Those that matter most at the table. */
export interface Numbers {
  abilities: AbilityScores;
  ac: number;
  hpMax: number;
  speed: number;
}

interface BoxProps {
  label: string;
  value: number;
  max: number;
  /** What nothing counts as, and 0. */
  usual: number;
  onChange: (value: number) => void;
  /** Beside the field. */
  children?: ReactNode;
}

const Box = ({ label, usual, onChange, children, ...field }: BoxProps) => (
  <Labelled label={label}>
    {(id) => (
      <div className={styles.box}>
        <NumberField
          id={id}
          min={0}
          empty={usual}
          onChange={(next) => onChange(next || usual)}
          {...field}
        />
        {children}
      </div>
    )}
  </Labelled>
);

interface Props {
  numbers: Numbers;
  /** Each score shows what it adds. */
  withModifiers?: boolean;
  onChange: (change: Partial<Numbers>) => void;
}

export function MainNumbers({ numbers, withModifiers, onChange }: Props) {
  const { abilities, ac, hpMax, speed } = numbers;
  return (
    <div className={styles.numbers} data-wide={withModifiers}>
      {ABILITIES.map((ability) => (
        <Box
          key={ability}
          label={ability.toUpperCase()}
          max={30}
          usual={10}
          value={abilities[ability]}
          onChange={(score) => onChange({ abilities: { ...abilities, [ability]: score } })}
        >
          {withModifiers && <span>{signed(abilityMod(abilities[ability]))}</span>}
        </Box>
      ))}
      <Box label="AC" max={40} usual={10} value={ac} onChange={(ac) => onChange({ ac })} />
      <Box
        label="HP max"
        max={999}
        usual={1}
        value={hpMax}
        onChange={(hpMax) => onChange({ hpMax })}
      />
      <Box
        label="Speed"
        max={200}
        usual={0}
        value={speed}
        onChange={(speed) => onChange({ speed })}
      />
    </div>
  );
}
