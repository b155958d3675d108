import { type ComponentProps, useEffect, useEffectEvent } from "react";
import { useStore } from "zustand";
import { HUB_LIMITS } from "../../../../bridge/records/tabletop/Hub";
import { Field } from "../../../foundation/controls/Field";
import { Labelled } from "../../../foundation/controls/Labelled";
import type { HubCopy } from "../hub/hubCopy";
import { WhenField } from "../WhenField";
import styles from "./EveningStep.module.css";
import step from "./step.module.css";
import type { EveningDraft } from "./useEvening";

interface Props {
  draft: EveningDraft;
  hub: HubCopy;
}

export function EveningStep({ draft: { fields, change }, hub }: Props) {
  const planned = useStore(
    hub.store,
    ({ data }) => data?.sessions.filter(({ before }) => !before).length ?? 0,
  );
  // What is half typed goes with its field.
  const leave = useEffectEvent(() => change({ isDayBad: false, isTimeBad: false }));
  useEffect(() => () => leave(), []);
  return (
    <div className={step.step}>
      <p>
        Players can say if they’re coming, and everyone gets a reminder a day before and half an
        hour before.
      </p>
      <div className={styles.fields}>
        <Field
          label="Title (optional)"
          placeholder="Into the crypt"
          maxLength={HUB_LIMITS.title}
          autoComplete="off"
          value={fields.title}
          onChange={(title) => change({ title })}
        />
        <When
          type="date"
          label="Day"
          value={fields.day}
          onChange={(day, isDayBad) => change({ day, isDayBad })}
        />
        <When
          type="time"
          label="Time"
          value={fields.time}
          onChange={(time, isTimeBad) => change({ time, isTimeBad })}
        />
      </div>
      {planned > 0 && (
        <p>{`Already planned: ${planned} session(s). See the hub’s Sessions tab.`}</p>
      )}
      {!fields.day && <p>No day yet? Finish anyway and plan it from the hub.</p>}
    </div>
  );
}

const When = (field: Omit<ComponentProps<typeof WhenField>, "id">) => (
  <Labelled label={field.label}>{(id) => <WhenField id={id} {...field} />}</Labelled>
);
