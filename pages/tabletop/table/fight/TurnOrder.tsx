/*
 * Draws the turn order panel for both roles from one set of store selectors. The game master gets
 * the roll button above the fighters and the fight's steps below; players get a plain title and a
 * note about health. The hint between them follows the state of the fight.
 */
import { type CfContextValue, useCf } from "../../basics/cf";
import { RollRow } from "../dice/RollRow";
import { PanelHead } from "../PanelHead";
import { Fighters } from "./Fighters";
import { FightSteps } from "./FightSteps";
import { RollInitiative } from "./RollInitiative";
import styles from "./TurnOrder.module.css";

/**
 * Taken from the front of the list of rolls, which therefore has to hold the newest first.
 */
const NEWEST = 4;

/**
 * Players get a hint only while there is no fight. The game master always gets one, for three
 * states: no fight, rolling, and under way, as in "Round 2." and what follows it.
 */
function hintFor({ t: { combat }, isGm }: CfContextValue): string | null {
  if (!isGm) {
    return combat
      ? null
      : "No fight right now. When the game master rolls initiative, the order shows here.";
  }
  if (!combat)
    return "Roll initiative starts a fight with everyone on the tokens layer. Players roll their own.";
  return combat.rolling
    ? "Monsters have rolled. Players roll their own; the fight starts once they all have (or press Roll for the rest)."
    : `Round ${combat.round}. Monsters roll at once, players roll their own; the order sorts itself. Drag to fix ties.`;
}

/** Who goes when. With the newest rolls under it where there is room for them. */
export function TurnOrder({ withRolls }: { withRolls?: boolean }) {
  const isGm = useCf((table) => table.isGm);
  // Used as a key: another scene mounts the roll button anew, which drops an open question about
  // the creatures of the scene before.
  const sceneId = useCf(({ t }) => t.scene?.id);
  const hint = useCf(hintFor);
  return (
    // The keyboard goes on from here when a control has gone with the fight.
    <div tabIndex={-1} className={styles.order}>
      {isGm ? <RollInitiative key={sceneId} /> : <PanelHead title="Turn order" />}
      {hint && <p>{hint}</p>}
      <Fighters />
      {isGm ? (
        <FightSteps />
      ) : (
        <p>Monsters' health stays hidden unless the game master shows it.</p>
      )}
      {withRolls && <NewestRolls />}
    </div>
  );
}

function NewestRolls() {
  const rolls = useCf(({ t }) => t.rolls);
  if (rolls.length === 0) return null;
  return (
    <section className={styles.rolls}>
      <PanelHead title="Roll history" />
      <ul>
        {rolls.slice(0, NEWEST).map((roll) => (
          <li key={roll.id}>
            <RollRow roll={roll} />
          </li>
        ))}
      </ul>
    </section>
  );
}
