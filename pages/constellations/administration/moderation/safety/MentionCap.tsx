/*
 * Draws the mention cap as a switch and two sentences with selects in them. It keeps no state: the
 * values come from safety, and each control hands onChange the one field it changes. The switch
 * depends on canChange alone, while the sentences also need the cap to be on, so a cap that is off
 * can still be turned on.
 */
import { Select } from "../../../../foundation/controls/Select";
import { Switch } from "../../../../foundation/controls/Switch";
import { Card, Section, SmallPrint } from "../../../../foundation/rows/Section";
import { MENTION_CAP_CHOICES, MENTION_CAP_THEN } from "../../basics/nightWatch/choices";
import type { SafetyProps } from "./safetySettings";
import styles from "./sentences.module.css";

/**
 * The value stays a number and just the label is text, so a choice of 5 gives onChange the number
 * 5.
 */
const MOST = MENTION_CAP_CHOICES.map((value) => ({ value, label: `${value}` }));

export const MentionCap = ({ safety, canChange, onChange }: SafetyProps) => (
  <Section
    title="Mention cap (AutoMod)"
    action={
      <Switch
        aria-label="Mention cap"
        checked={safety.mentionCapOn}
        disabled={!canChange}
        onChange={(mentionCapOn) => onChange({ mentionCapOn })}
      />
    }
  >
    <Card>
      <fieldset disabled={!canChange || !safety.mentionCapOn} className={styles.sentences}>
        <p>
          Block messages that mention more than
          <span>
            <Select
              aria-label="Most mentions"
              options={MOST}
              value={safety.mentionCap}
              onChange={(mentionCap) => onChange({ mentionCap })}
            />
            people or roles
          </span>
        </p>
        <p>
          and then
          <Select
            aria-label="Then"
            options={MENTION_CAP_THEN}
            value={safety.mentionCapAction}
            onChange={(mentionCapAction) => onChange({ mentionCapAction })}
          />
        </p>
      </fieldset>
    </Card>
    <SmallPrint>@everyone and @here count as one. Moderators and up are never capped.</SmallPrint>
  </Section>
);
