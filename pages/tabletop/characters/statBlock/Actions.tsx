/*
 * Lists a creature's actions and attacks, and ties the two together by name. An action with an
 * attack of the same name gets that attack's buttons after its text; attacks that no action names
 * follow as entries of their own. The buttons lead to rollToHit or, for damage, to rollSecretly.
 */
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useCf, useCfStore } from "../../basics/cf";
import { attackExpressions } from "../../rules/attacks";
import type { SheetAttack } from "../../rules/sheet";
import { kindLabel } from "../attackKinds";
import { AttackButtons } from "./AttackButtons";
import { type Creature, rollSecretly, rollToHit, tokenFor } from "./creature";
import { Entry } from "./Entries";
import styles from "./Entries.module.css";
import { attackText } from "./words";

/** What it does in its turn. An attack that an action tells of has its buttons there. */
export function Actions({ creature }: { creature: Creature }) {
  const { attacks, monster } = creature.sheet;
  // A sheet without a monster part has no actions, so all its attacks end up in others.
  const actions = monster?.actions ?? [];
  // Names must match exactly, capitals included, or an attack stands apart from its action.
  const others = attacks.filter((attack) => actions.every(({ name }) => name !== attack.name));
  return (
    <section className={styles.entries}>
      <h3>Actions</h3>
      {actions.map(({ id, name, text }) => {
        // With a match the text goes through attackText first; without one it is shown as written.
        const attack = attacks.find((each) => each.name === name);
        return (
          <Entry key={id + name} name={name}>
            <EmojiText text={attack ? attackText(text) : text} />{" "}
            {attack && <Attack creature={creature} attack={attack} />}
          </Entry>
        );
      })}
      {others.map((attack) => (
        <Entry key={attack.id + attack.name} name={attack.name}>
          {`${kindLabel(attack.kind)} attack${attack.range && `, ${attack.range}`}. `}
          <Attack creature={creature} attack={attack} />
        </Entry>
      ))}
      {actions.length + others.length === 0 && <p className={styles.hint}>No actions.</p>}
    </section>
  );
}

interface AttackProps {
  creature: Creature;
  attack: SheetAttack;
}

function Attack({ creature, attack }: AttackProps) {
  const cf = useCfStore();
  // True while tokenFor finds a token for the creature; AttackButtons is told so.
  const strikes = useCf((table) => tokenFor(table, creature) !== null);
  // The damage expression is worked out on the press, from the creature's sheet and this attack.
  const rollDamage = () => {
    const { damage } = attackExpressions(creature.sheet, attack);
    return rollSecretly(cf, creature, `${attack.name} damage`, damage);
  };
  return (
    <AttackButtons
      attack={attack}
      sheet={creature.sheet}
      strikes={strikes}
      onToHit={() => rollToHit(cf, creature, attack)}
      onDamage={rollDamage}
    />
  );
}
