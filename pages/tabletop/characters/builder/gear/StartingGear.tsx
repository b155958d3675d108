/*
 * Lets somebody choose one option on each line of a class's gear table, fill in the picks it
 * leaves open, and spend its gold in a shop. All choices live in build.gear, and the parts below
 * change it through one shared onChange. The resolved gear is only read here, so the caller has to
 * work it out from the same build.gear; it decides whether the shop appears and with how much
 * gold.
 */
import type { ClassGear } from "../../../rules/gearTable";
import type { SrdItem } from "../../../rules/reference";
import type { ResolvedGear } from "../../../rules/startingGear";
import { Card } from "../../Card";
import { Section } from "../../Section";
import type { StepProps } from "../buildState";
import look from "../parts/look.module.css";
import { Step } from "../parts/Step";
import { withOption } from "./changes";
import { GearPicks, type GearProps } from "./GearPicks";
import { GearShop } from "./GearShop";
import styles from "./StartingGear.module.css";
import { namesOf, optionText } from "./words";
import { YourGear } from "./YourGear";

interface Props extends StepProps {
  table: ClassGear;
  items: readonly SrdItem[];
  resolved: ResolvedGear;
  className: string;
  /** In gold pieces. */
  backgroundGold: number;
}

/** What a class gives its newcomers: an option of each line, and a shop for those who take the gold. */
export function StartingGear(props: Props) {
  const { build, set, table, items, resolved, className, backgroundGold } = props;
  const { choices, always, alwaysPicks } = table;
  // Without a class name the text reads "What a new adventurer starts with."
  const whose = className.toLowerCase() || "adventurer";
  const task =
    choices.length > 1
      ? "Choose one option on each line."
      : "Take the gear, or the gold to buy your own.";
  // Passed on to the lines, the picks and the shop alike. onChange takes the gear from the newest
  // build, so two changes in quick succession don't undo each other.
  const shared: GearProps = {
    items,
    gear: build.gear,
    onChange: (change) => set(({ gear }) => ({ gear: change(gear) })),
  };
  // The picks that come with every choice have the prefix "a". Since withOption drops only keys of
  // its own line, they outlast a change of option.
  return (
    <Step
      title="Starting equipment"
      lead={`What a new ${whose} starts with. ${task} Armor sets your armor class; weapons show up in Actions with their numbers worked out.`}
    >
      <YourGear resolved={resolved} backgroundGold={backgroundGold} />
      {[...choices.keys()].map((line) => (
        <Line key={line} line={line} table={table} {...shared} />
      ))}
      {(always.length > 0 || alwaysPicks) && (
        <Section title={`Every ${whose} also gets`}>
          {always.length > 0 && <p className={look.quiet}>{namesOf(always, items)}</p>}
          {alwaysPicks && <GearPicks prefix="a" picks={alwaysPicks} {...shared} />}
        </Section>
      )}
      {resolved.shopping && <GearShop left={resolved.budget} {...shared} />}
    </Step>
  );
}

interface LineProps extends GearProps {
  table: ClassGear;
  /** From 0. */
  line: number;
}

/**
 * An option is remembered by its place within the line, so another order in the table would make
 * an earlier choice point to a different option.
 */
function Line({ table: { choices }, line, ...shared }: LineProps) {
  const { gear, items, onChange } = shared;
  return (
    <div className={styles.line}>
      {choices.length > 1 && (
        <h3>
          Choose one ({line + 1} of {choices.length})
        </h3>
      )}
      <div className={styles.options}>
        {choices[line]?.options.map((option, place) => {
          // Only the chosen card shows its picks, and all options of a line share one prefix, such
          // as "c0". That works because withOption clears the line's picks at each press, even on
          // the card already chosen.
          const isChosen = gear.options[line] === place;
          return (
            <Card
              key={option.label}
              selected={isChosen}
              title={option.label}
              tag={isChosen ? "✓ Chosen" : undefined}
              text={optionText(option, items)}
              onPress={() =>
                onChange((gear) => withOption(gear, line, place, option.shop === true))
              }
            >
              {isChosen && option.picks && (
                <GearPicks prefix={`c${line}`} picks={option.picks} {...shared} />
              )}
            </Card>
          );
        })}
      </div>
    </div>
  );
}
