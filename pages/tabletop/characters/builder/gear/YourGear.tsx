/*
 * Sums up the resolved gear and the gold in a polite live region, so that screen readers announce
 * what a choice changed.
 */
import { Chips } from "../../../../foundation/controls/Chips";
import { giveRoom } from "../../../../foundation/giveRoom";
import { coinText } from "../../../rules/coins";
import { costText } from "../../../rules/itemWords";
import type { ResolvedGear } from "../../../rules/startingGear";
import { Section } from "../../Section";
import look from "../parts/look.module.css";
import { countedName } from "./words";

interface Props {
  resolved: ResolvedGear;
  /** In gold pieces. */
  backgroundGold: number;
}

/** What the choices so far come to. */
export const YourGear = ({ resolved, backgroundGold }: Props) => {
  // The background's gold is added to the total shown, not to the budget. In the shop test, 10
  // gold pay for an axe at 6 and a dagger at 4 and leave nothing to spend, although the background
  // gives 15.
  const { equipment, gold, shopping, budget } = resolved;
  return (
    <div aria-live="polite" className={look.room}>
      <div ref={giveRoom}>
        <Section title="Your gear">
          {equipment.length > 0 ? (
            <Chips texts={equipment.map(({ name, qty }) => countedName(name, qty))} />
          ) : (
            <p className={look.quiet}>Nothing yet. Choose below.</p>
          )}
          <p className={look.quiet}>
            {`Gold: ${coinText(gold + backgroundGold)}`}
            {backgroundGold > 0 && ` (${coinText(backgroundGold)} from your background)`}
            {shopping && ` · ${costText(budget)} left to spend`}
          </p>
        </Section>
      </div>
    </div>
  );
};
