/*
 * Shows one card whose switch and select both write `newMemberWaitMinutes`. There is no separate
 * flag for being on, as 0 stands for off. The length is therefore forgotten when the switch goes
 * off: 30 becomes 0, and switching on again gives 10.
 */
import { Select } from "../../../foundation/controls/Select";
import { Card } from "../../../foundation/rows/Section";
import { SwitchRow } from "../../../foundation/rows/SwitchRow";
import { useHere } from "../../basics/here";
import { changeAutomod } from "./automod";
import { NEW_MEMBER_WAIT_CHOICES, USUAL_WAIT } from "./choices";
import styles from "./NewMembersWait.module.css";

const OPTIONS = NEW_MEMBER_WAIT_CHOICES.map((value) => ({ value, label: `${value} minutes` }));

interface Props {
  /** 0 while nobody has to wait. */
  minutes: number;
  canEdit: boolean;
}

export function NewMembersWait({ minutes, canEdit }: Props) {
  const { constellationId } = useHere();
  // While the wait is off the select still needs a value, so it shows 10. Choosing a length then
  // also turns the wait on, because the switch only looks at whether `minutes` is above 0.
  const shown = minutes || USUAL_WAIT;
  const change = (newMemberWaitMinutes: number) =>
    void changeAutomod(constellationId, () => ({ newMemberWaitMinutes }));
  return (
    <Card>
      <SwitchRow
        label="New members wait"
        about={
          <>
            People who just joined can read right away and post after{" "}
            {canEdit ? (
              <span className={styles.choice}>
                <Select
                  aria-label="How long new members wait"
                  options={OPTIONS}
                  value={shown}
                  onChange={change}
                />
              </span>
            ) : (
              <b>{shown} minutes</b>
            )}
            .
          </>
        }
        on={minutes > 0}
        onChange={(on) => change(on ? USUAL_WAIT : 0)}
      />
    </Card>
  );
}
