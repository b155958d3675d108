/*
 * Edits the two status values of the form: the choice of presence and the message beside it. Both
 * are controlled by the form's fields, and each edit hands the form just the one key that changed.
 */
import type { OwnStatus } from "../../../bridge/records/MyStatus";
import { dotFor } from "../../foundation/avatars/presence";
import { StatusDot } from "../../foundation/avatars/StatusDot";
import { Field } from "../../foundation/controls/Field";
import { Segmented } from "../../foundation/controls/Segmented";
import { Section } from "../../foundation/rows/Section";
import styles from "./texts.module.css";
import type { ProfileForm } from "./useProfileForm";

/**
 * Counts what is typed, including outer spaces that statusChanges trims off later.
 */
const STATUS_TEXT_MAX = 80;

const LABELS: [OwnStatus, string][] = [
  ["online", "Online"],
  ["away", "Away"],
  ["dnd", "Do Not Disturb"],
  ["invisible", "Invisible"],
];

/**
 * Built once when the module loads, since nothing in it depends on props. The dot is hidden from
 * screen readers because the text label already says the same.
 */
const CHOICES = LABELS.map(([value, label]) => ({
  value,
  label: (
    <>
      <span className={styles.dot} aria-hidden="true">
        <StatusDot status={dotFor(value)} ring="var(--behind)" />
      </span>
      {label}
    </>
  ),
}));

export function StatusSection({ form: { fields, change } }: { form: ProfileForm }) {
  return (
    <Section title="Status">
      <Segmented
        wide
        label="Status"
        options={CHOICES}
        value={fields.status}
        onChange={(status) => change({ status })}
      />
      <Field
        label="Status message"
        placeholder="What are you up to?"
        autoComplete="off"
        maxLength={STATUS_TEXT_MAX}
        value={fields.statusText}
        onChange={(statusText) => change({ statusText })}
      />
    </Section>
  );
}
