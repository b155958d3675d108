/*
 * Lets somebody set the hours in which their devices stay silent. The switch turns them on or off;
 * while they are on, two more rows set the times and whether calls ring. Each edit goes through
 * `change` to the account's store, and what is drawn comes from that store, not from a copy kept
 * here. A failure is told below the switch.
 */
import type { QuietHours } from "../../../../bridge/records/QuietHours";
import { Switch } from "../../../foundation/controls/Switch";
import { Row } from "../../../foundation/rows/Row";
import { SwitchRow } from "../../../foundation/rows/SwitchRow";
import { timeOfDayLabel } from "../../../foundation/time/quietHours";
import { localZoneOrUtc } from "../../../foundation/time/zones";
import { useProblem } from "../../../foundation/useProblem";
import { changeQuietHours, useQuietHours } from "../../../people/basics/account/quietHours";
import styles from "./QuietHoursRows.module.css";

const OFF =
  "Like Do Not Disturb, on a timer: no sounds or notifications overnight, on all your devices.";

const spanOf = ({ from, to }: QuietHours) =>
  `No sounds or notifications from ${timeOfDayLabel(from)} to ${timeOfDayLabel(to)}, on all your devices. Messages still arrive.`;

/** When each day my devices stay silent. */
export function QuietHoursRows() {
  // Has three states: undefined while not known, null when off, and an object when on. The switch
  // must tell the first two apart, so it compares with null and doesn't just test for a value.
  const hours = useQuietHours((quiet) => quiet.hours);
  const { problem, tell } = useProblem();

  // Null turns quiet hours off; an object carries only the fields that change. Turning them on
  // sends no times, just the time zone, while the calls switch sends `calls` alone and so leaves
  // the zone as it was.
  function change(changes: Partial<QuietHours> | null): void {
    // Clears the last problem first, so that an old message doesn't stand beside a new attempt.
    tell(null);
    void changeQuietHours(changes, tell);
  }
  /** Whoever sets a time means that of the clock beside them. */
  const changeTime = (times: Partial<QuietHours>) => change({ ...times, tz: localZoneOrUtc() });

  return (
    <>
      <SwitchRow
        label="Quiet hours"
        about={hours ? spanOf(hours) : OFF}
        problem={problem}
        place="quiet-hours"
        on={hours === undefined ? undefined : hours !== null}
        onChange={(on) => (on ? changeTime({}) : change(null))}
      />
      {hours && (
        <>
          <Row label="Hours" about={`Your computer's time zone (${hours.tz}).`}>
            {() => (
              <div className={styles.times}>
                <Time
                  label="Quiet from"
                  time={hours.from}
                  onChange={(from) => changeTime({ from })}
                />
                to
                <Time label="Quiet until" time={hours.to} onChange={(to) => changeTime({ to })} />
              </div>
            )}
          </Row>
          <Row label="Let calls ring" about="Calls still ring during quiet hours.">
            {(control) => (
              <Switch
                {...control}
                aria-label="Let calls ring during quiet hours"
                checked={hours.calls}
                onChange={(calls) => change({ calls })}
              />
            )}
          </Row>
        </>
      )}
    </>
  );
}

interface TimeProps {
  label: string;
  time: string;
  onChange: (time: string) => void;
}

/**
 * A time input gives an empty string while it is cleared or half filled in. That is dropped, so
 * `onChange` gets only whole times such as "22:30".
 */
const Time = ({ label, time, onChange }: TimeProps) => (
  <input
    type="time"
    className={styles.time}
    aria-label={label}
    value={time}
    onChange={({ target }) => target.value && onChange(target.value)}
  />
);
