/*
 * Puts the parts of a stat block together in one window. `useCreature` turns what was asked for
 * into a creature, and each part draws from that same object. Until there is one, the window shows
 * a waiting or a gone message instead. Hit points that `Vitals` rolls for a monster go back into
 * the hook, and come down again to all parts in the next creature.
 */
import { type StatBlockOf, useCf } from "../../basics/cf";
import { creditFor, rulesOf } from "../../rules/rulesSets";
import { CfWindow } from "../../table/CfWindow";
import { Abilities } from "./Abilities";
import { Actions } from "./Actions";
import type { Creature } from "./creature";
import { Entries } from "./Entries";
import { Facts } from "./Facts";
import { Head } from "./Head";
import { Placing } from "./Placing";
import styles from "./StatBlock.module.css";
import { useCreature } from "./useCreature";
import { Vitals } from "./Vitals";

const WIDTH = 760;

interface Props {
  /**
   * Holds either a `slug`, for a monster of the rules, or a `characterId`. No creature means a
   * lookup still without an answer for the first, and a character that can't be shown for the
   * second.
   */
  of: StatBlockOf;
  onClose: () => void;
}

/** A creature's numbers, and what a game master does with it. Players never see them. */
export function StatBlock({ of, onClose }: Props) {
  // The rolled hit points live in this component's state, so they last while the stat block stays
  // mounted and are not saved anywhere by themselves.
  const [creature, setRerolled] = useCreature(of);
  const label = creature ? `${creature.name}: stat block` : "Stat block";
  return (
    <CfWindow label={label} width={WIDTH} className={styles.window} onClose={onClose}>
      {creature ? (
        <>
          <Head creature={creature} onClose={onClose} />
          <Vitals creature={creature} onReroll={setRerolled} />
          <Abilities creature={creature} />
          <Facts sheet={creature.sheet} />
          <Actions creature={creature} />
          <Entries title="Reactions" entries={creature.sheet.monster?.reactions} />
          <Entries title="Legendary actions" entries={creature.sheet.monster?.legendary} />
          <Credit creature={creature} />
          <Placing creature={creature} />
        </>
      ) : (
        <p role="status" className={styles.waiting}>
          {"slug" in of ? "Opening the stat block…" : "That character is gone."}
        </p>
      )}
    </CfWindow>
  );
}

/**
 * The credit for the rules is added where there is a slug, so a campaign character made from a
 * monster carries it too, and one made from nothing does not.
 */
function Credit({ creature }: { creature: Creature }) {
  const rules = useCf(({ t }) => rulesOf(t.campaign.settings));
  return (
    <p className={styles.credit}>
      Players see the name, a health state (Healthy, Bloodied, Defeated) and whether attacks hit,
      never these numbers.{creature.slug && ` ${creditFor(rules)}`}
    </p>
  );
}
