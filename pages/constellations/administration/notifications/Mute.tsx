/*
 * Lets me mute the whole constellation for a while, and says how long it stays muted. The end time
 * comes from my preferences and is checked against a minute clock, so the card returns to its
 * unmuted look once the time has passed, without anything being saved. A choice goes to
 * `muteWhole`.
 */
import { CHAT_MUTE_CHOICES, mutedLabel } from "../../../chat/basics/mute";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { BellOffIcon } from "../../../foundation/icons/people";
import { Card } from "../../../foundation/rows/Section";
import { SelectRow } from "../../../foundation/rows/SelectRow";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { useConstellation, useHere } from "../../basics/here";
import { isQuiet } from "../../basics/lists/notify";
import { muteWhole } from "./changes";
import styles from "./Mute.module.css";

/**
 * Takes the lengths from the chat mutes but words the endless one differently.
 */
const LENGTHS = CHAT_MUTE_CHOICES.map(({ duration, label }) => ({
  value: duration,
  label: duration === "forever" ? "Until I turn it on" : label,
}));

export function Mute() {
  const { constellationId } = useHere();
  const name = useConstellation((detail) => detail.name);
  const mutedUntil = useConstellation(({ me }) => me.notifications.mutedUntil);
  // Null both when no mute was set and when its time is over. The text, the styling and the
  // "Unmute" option all hang on this one value.
  const muted = useMinuteClock(({ now }) =>
    mutedUntil && isQuiet({ mutedUntil }, now) ? mutedLabel(mutedUntil, now) : null,
  );
  return (
    <div className={muted ? styles.muted : undefined}>
      <Card>
        <SelectRow
          label={
            <span className={styles.label}>
              <BellOffIcon size={18} />
              <span>
                <EmojiText text={`Mute ${name}`} />
              </span>
            </span>
          }
          about={`${muted ?? "No sounds, pop-ups or badges"}. @mentions of you still get through.`}
          options={[
            // What it always shows: the same length can be chosen again.
            { value: "", label: muted ? "Muted" : "Not muted", disabled: true },
            ...(muted ? [{ value: "off" as const, label: "Unmute" }] : []),
            ...LENGTHS,
          ]}
          value=""
          onChange={(chosen) => {
            // The empty value belongs to the disabled first option and is ignored. "off" turns
            // into null, which lifts the mute.
            if (chosen) void muteWhole(constellationId, chosen === "off" ? null : chosen);
          }}
        />
      </Card>
    </div>
  );
}
