import { Field } from "../../foundation/controls/Field";
import { Labelled } from "../../foundation/controls/Labelled";
import styles from "./texts.module.css";
import type { ProfileForm } from "./useProfileForm";

const DISPLAY_NAME_MAX = 32;
const PRONOUNS_MAX = 40;
const BIO_MAX = 190;

const PRONOUN_PICKS = ["she/her", "he/him", "they/them", "Ask me"];

export function NameFields({ form: { fields, change } }: { form: ProfileForm }) {
  const { displayName, pronouns, bio } = fields;
  const picked = pronouns.trim();
  return (
    <div className={styles.fields}>
      <Field
        label="Display name"
        autoComplete="off"
        maxLength={DISPLAY_NAME_MAX}
        value={displayName}
        onChange={(displayName) => change({ displayName })}
      />
      <div className={styles.pronouns}>
        <Field
          label="Pronouns"
          placeholder="Optional"
          autoComplete="off"
          maxLength={PRONOUNS_MAX}
          value={pronouns}
          onChange={(pronouns) => change({ pronouns })}
        />
        {PRONOUN_PICKS.map((pick) => (
          <button
            key={pick}
            type="button"
            className={styles.pick}
            aria-pressed={pick === picked}
            onClick={({ detail }) =>
              detail < 2 && change({ pronouns: pick === picked ? "" : pick })
            }
          >
            {pick}
          </button>
        ))}
        <small>or type your own (optional)</small>
      </div>
      <Labelled
        label={
          <>
            About me{" "}
            <small className={styles.count} data-over={bio.length > BIO_MAX || undefined}>
              {bio.length} / {BIO_MAX}
            </small>
          </>
        }
      >
        {(id) => (
          <textarea
            id={id}
            className={styles.about}
            rows={2}
            maxLength={BIO_MAX}
            placeholder="Tell people a little about yourself"
            value={bio}
            onChange={({ target }) => change({ bio: target.value })}
          />
        )}
      </Labelled>
    </div>
  );
}
