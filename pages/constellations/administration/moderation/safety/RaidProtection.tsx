/*
 * Draws the rules for raids: which burst of joins starts a pause, how long it lasts and what else
 * happens then. The values come from safety and each control sends its one field through onChange,
 * so nothing is stored here. PauseNow stands in the same card but takes no props and checks rights
 * of its own, so it works while the automatic protection is off.
 */
import { Select } from "../../../../foundation/controls/Select";
import { Switch } from "../../../../foundation/controls/Switch";
import { Card, Section } from "../../../../foundation/rows/Section";
import { SwitchRow } from "../../../../foundation/rows/SwitchRow";
import {
  RAID_ACCOUNT_DAYS_CHOICES,
  RAID_JOINS_CHOICES,
  RAID_PAUSE_CHOICES,
  RAID_SECONDS_CHOICES,
} from "../../basics/nightWatch/choices";
import { PauseNow } from "./PauseNow";
import type { SafetyProps } from "./safetySettings";
import styles from "./sentences.module.css";

/**
 * A choice of 15 becomes the value 15 with the label "15 joins", so onChange gets the bare number.
 */
const JOINS = RAID_JOINS_CHOICES.map((value) => ({ value, label: `${value} joins` }));

/**
 * With 15 joins, 60 seconds, 7 days and 30 minutes it reads: after 15 joins within 60 seconds by
 * accounts younger than 7 days, joins stay paused for 30 minutes. That length is for the automatic
 * pause; PauseNow keeps its own minutes, and changing one leaves the other alone.
 */
export function RaidProtection({ safety, canChange, onChange }: SafetyProps) {
  // Rests all the details, but not the switch above them, which looks at canChange alone;
  // otherwise protection that is off could not be turned on again. The two rows below the fieldset
  // are outside it and need this value passed to them.
  const isResting = !canChange || !safety.raidOn;
  return (
    <Section
      title="Raid protection"
      about="When many new accounts join at once, Nimbro pauses joins and tells moderators."
      action={
        <Switch
          aria-label="Raid protection"
          checked={safety.raidOn}
          disabled={!canChange}
          onChange={(raidOn) => onChange({ raidOn })}
        />
      }
    >
      <Card>
        <fieldset disabled={isResting} className={styles.sentences}>
          <p>
            Pause joins after
            <Select
              aria-label="Joins"
              options={JOINS}
              value={safety.raidJoins}
              onChange={(raidJoins) => onChange({ raidJoins })}
            />
            <span>
              in
              <Select
                aria-label="Within"
                options={RAID_SECONDS_CHOICES}
                value={safety.raidSeconds}
                onChange={(raidSeconds) => onChange({ raidSeconds })}
              />
            </span>
          </p>
          <p>
            counting only accounts younger than
            <Select
              aria-label="Account age"
              options={RAID_ACCOUNT_DAYS_CHOICES}
              value={safety.raidAccountDays}
              onChange={(raidAccountDays) => onChange({ raidAccountDays })}
            />
          </p>
          <p>
            Keep joins paused for
            <Select
              aria-label="Pause length"
              options={RAID_PAUSE_CHOICES}
              value={safety.raidPauseMinutes}
              onChange={(raidPauseMinutes) => onChange({ raidPauseMinutes })}
            />
          </p>
        </fieldset>
        <SwitchRow
          label="Hold raid joiners' messages"
          about="Hold messages from people who joined during the raid until a moderator looks"
          on={safety.raidHold}
          disabled={isResting}
          onChange={(raidHold) => onChange({ raidHold })}
        />
        <SwitchRow
          label="Push alert to moderators"
          on={safety.raidAlert}
          disabled={isResting}
          onChange={(raidAlert) => onChange({ raidAlert })}
        />
        <PauseNow />
      </Card>
    </Section>
  );
}
