/*
 * Shows the switch for slow mode and, while it is on, a choice of seconds for each nebula. The
 * switch and the seconds are separate settings, so switching off hides the rows without clearing
 * what was chosen in them.
 */
import type {
  AutoModSettings,
  AutoModState,
} from "../../../../bridge/records/constellations/AutoMod";
import { Segmented } from "../../../foundation/controls/Segmented";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Card } from "../../../foundation/rows/Section";
import { SwitchRow } from "../../../foundation/rows/SwitchRow";
import { useHere } from "../../basics/here";
import { StarIcon } from "../../basics/icons";
import { changeAutomod } from "./automod";
import { SLOW_MODE_CHOICES } from "./choices";
import styles from "./SlowMode.module.css";

interface Props
  extends Pick<AutoModSettings, "slowModeOn" | "slowMode">,
    Pick<AutoModState, "nebulas"> {}

export function SlowMode({ slowModeOn, slowMode, nebulas }: Props) {
  const { constellationId } = useHere();

  // Gives back the whole map and not just one entry, since `changeAutomod` merges settings only at
  // the top level and a partial map would drop the other nebulas.
  const slowDown = (nebulaId: string, seconds: number) =>
    void changeAutomod(constellationId, (old) => {
      // Takes the nebula out by copying, which leaves `old` unchanged. From { other: 5 }, choosing
      // 30 adds an entry beside it, and choosing 0 gives { other: 5 } again. A nebula without an
      // entry reads as "Off" in the list.
      const { [nebulaId]: _, ...others } = old.slowMode;
      return { slowMode: seconds > 0 ? { ...others, [nebulaId]: seconds } : others };
    });

  return (
    <Card>
      <SwitchRow
        label="Slow mode"
        about="How long people wait between messages, per nebula."
        on={slowModeOn}
        onChange={(on) => void changeAutomod(constellationId, () => ({ slowModeOn: on }))}
      />
      {slowModeOn && nebulas.length > 0 && (
        <ul className={styles.nebulas}>
          {nebulas.map(({ id, name }) => (
            <li key={id}>
              <StarIcon size={14} />
              <span>
                <EmojiText text={name} />
              </span>
              <Segmented
                label={`Slow mode in ${name}`}
                options={SLOW_MODE_CHOICES}
                value={slowMode[id] ?? 0}
                onChange={(seconds) => slowDown(id, seconds)}
              />
            </li>
          ))}
        </ul>
      )}
    </Card>
  );
}
