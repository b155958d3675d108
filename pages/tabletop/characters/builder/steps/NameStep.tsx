/*
 * Collects the name, the alignment and the portrait, and for a character above level 1 how hit
 * points grow. The text fields and hit points go into the build through set, while the portrait
 * lives with the parent: this step only shows its address and reports a press. The hit point
 * choice is either the word "average" or a list of rolled numbers, and that one field decides
 * which segment is on.
 */
import { Field } from "../../../../foundation/controls/Field";
import { Segmented } from "../../../../foundation/controls/Segmented";
import { PhotoIcon } from "../../../../foundation/icons/editing";
import { CHARACTER_NAME_MAX } from "../../../basics/actions/characters";
import { averageHitDie } from "../../../rules/hitPoints";
import { Section } from "../../Section";
import type { StepProps } from "../buildState";
import look from "../parts/look.module.css";
import { Step } from "../parts/Step";
import styles from "./NameStep.module.css";

/**
 * Counted in characters; it is passed as the field's maxLength.
 */
const ALIGNMENT_MAX = 40;

/**
 * Only build and set of the step's props are needed, as nothing here looks anything up in the
 * rules data.
 */
interface Props extends Pick<StepProps, "build" | "set"> {
  /** The address of the picture. */
  portrait: string | null;
  /**
   * Called on each press of the portrait button, whether or not there is a picture yet. Choosing
   * and sending the file is the parent's work.
   */
  onPortrait: () => void;
  /**
   * Sets aria-busy alone. The button is not disabled by it, so a press during an upload still
   * reaches onPortrait.
   */
  isUploading: boolean;
  /**
   * The number of sides, such as 8 for a d8. It bounds the rolls and is the input for the average.
   */
  hitDie: number;
}

/** Who they are, and how much they can take. */
export function NameStep({ build, set, portrait, onPortrait, isUploading, hitDie }: Props) {
  // With a picture the button holds only an image with an empty alt, so its name must come from
  // aria-label. Without one the visible words name it, and the label is left out.
  return (
    <Step title="Name and portrait">
      <div className={styles.who}>
        <button
          type="button"
          className={styles.portrait}
          aria-busy={isUploading}
          aria-label={portrait ? "Change portrait" : undefined}
          title={portrait ? "Change portrait" : undefined}
          onClick={onPortrait}
        >
          {portrait ? (
            <img src={portrait} alt="" />
          ) : (
            <>
              <PhotoIcon size={24} />
              Upload a portrait
            </>
          )}
        </button>
        <div className={styles.fields}>
          <Field
            label="Name"
            placeholder="Maerwyn"
            maxLength={CHARACTER_NAME_MAX}
            autoComplete="off"
            value={build.name}
            onChange={(name) => set({ name })}
          />
          <Field
            label="Alignment (optional)"
            placeholder="Chaotic good"
            maxLength={ALIGNMENT_MAX}
            autoComplete="off"
            value={build.alignment}
            onChange={(alignment) => set({ alignment })}
          />
          <p className={look.quiet}>
            Your portrait shows on your token, in the turn order and on your rolls.
          </p>
        </div>
      </div>
      {build.level > 1 && <HitPoints build={build} set={set} hitDie={hitDie} />}
    </Step>
  );
}

/** For each level after the first. The dice are those of this computer. */
function HitPoints({ build: { hp, level }, set, hitDie }: Pick<Props, "build" | "set" | "hitDie">) {
  // Anything but the word "average" is the list of rolls, and this test is what lets hp.join be
  // called further down.
  const isRolled = hp !== "average";
  // One roll for each level after the first: at level 5 with a d8 that makes four numbers.
  // Math.random stays below 1, so the floor gives 0 to 7 and the added 1 makes it 1 to 8. The list
  // replaces the old one whole.
  const roll = () =>
    set({ hp: Array.from({ length: level - 1 }, () => 1 + Math.floor(Math.random() * hitDie)) });
  // Choosing "rolled" rolls at once. Pressing it again rolls anew, while pressing "average" again
  // does nothing, because onAgain checks isRolled first.
  return (
    <Section title="Hit points after level 1">
      <div className={styles.hitPoints}>
        <Segmented
          wide
          label="Hit points"
          value={isRolled ? "rolled" : "average"}
          options={[
            { value: "average", label: `Take the average (${averageHitDie(hitDie)} a level)` },
            {
              value: "rolled",
              label: isRolled ? `Rolled ${hp.join(", ")}` : `Roll 1d${hitDie} each level`,
            },
          ]}
          onChange={(way) => (way === "average" ? set({ hp: "average" }) : roll())}
          onAgain={() => isRolled && roll()}
        />
      </div>
    </Section>
  );
}
