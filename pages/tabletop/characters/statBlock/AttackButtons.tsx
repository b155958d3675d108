/*
 * Shows an attack's to-hit bonus and damage dice as two buttons that carry those numbers on their
 * faces. Both come from the sheet and the attack on each render, so a changed sheet changes what
 * is shown. The rolls themselves are left to the callbacks, and `strikes` is just handed on to the
 * to-hit button.
 */
import { signed } from "../../basics/signed";
import { attackExpressions, attackToHit } from "../../rules/attacks";
import type { CharacterSheet, SheetAttack } from "../../rules/sheet";
import { RollButton, ToHitButton } from "../RollButton";
import styles from "./Entries.module.css";

interface Props {
  attack: SheetAttack;
  sheet: CharacterSheet;
  /** There is a token that strikes. */
  strikes: boolean;
  onToHit: () => Promise<unknown>;
  onDamage: () => unknown;
}

export function AttackButtons({ attack, sheet, strikes, onToHit, onDamage }: Props) {
  const { name } = attack;
  const toHit = signed(attackToHit(sheet, attack));
  const { damage } = attackExpressions(sheet, attack);
  return (
    <span className={styles.rolls}>
      <ToHitButton label={`Roll ${name} to hit (${toHit})`} strikes={strikes} onPress={onToHit}>
        {toHit}
      </ToHitButton>
      <RollButton label={`Roll ${name} damage (${damage})`} onPress={onDamage}>
        {damage}
      </RollButton>
    </span>
  );
}
