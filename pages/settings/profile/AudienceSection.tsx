import { Labelled } from "../../foundation/controls/Labelled";
import { Select } from "../../foundation/controls/Select";
import { Section, SmallPrint } from "../../foundation/rows/Section";
import { AUDIENCE_CHOICES } from "../../people/basics/account/audiences";
import { privacyOf } from "./fields";
import type { ProfileForm } from "./useProfileForm";

const [, ...OTHERS] = AUDIENCE_CHOICES;
const ROWS = [
  { key: "board", label: "Your board", options: AUDIENCE_CHOICES },
  { key: "activity", label: "Activity", options: AUDIENCE_CHOICES },
  {
    key: "mutuals",
    label: "Mutual friends and constellations",
    options: [{ value: "everyone", label: "People who share them" }, ...OTHERS],
  },
] as const;

export function AudienceSection({ form: { profile, fields, change } }: { form: ProfileForm }) {
  const privacy = privacyOf(profile, fields);
  return (
    <Section title="Who sees what">
      {ROWS.map(({ key, label, options }) => (
        <Labelled key={key} label={label}>
          {(id) => (
            <Select
              id={id}
              options={options}
              value={privacy[key]}
              onChange={(audience) => change({ privacy: { ...fields.privacy, [key]: audience } })}
            />
          )}
        </Labelled>
      ))}
      <SmallPrint>
        Activity only shows games (if My games is shared) and public constellations you join.
        Family-managed accounts only ever show these to friends.
      </SmallPrint>
    </Section>
  );
}
