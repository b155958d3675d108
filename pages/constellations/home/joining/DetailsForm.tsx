import type { SubmitEvent } from "react";
import { Button } from "../../../foundation/controls/Button";
import { Field, TextArea } from "../../../foundation/controls/Field";
import { Labelled } from "../../../foundation/controls/Labelled";
import { Note } from "../../../foundation/controls/Note";
import { Select } from "../../../foundation/controls/Select";
import { DialogActions, DialogTitle } from "../../../foundation/dialogs/Dialog";
import type { Photo } from "../../../foundation/photos/readPhoto";
import {
  CONSTELLATION_DESCRIPTION_MAX,
  CONSTELLATION_NAME_MAX,
  TYPE_OPTIONS,
} from "../../basics/choices";
import type { NewConstellation } from "../../basics/client";
import { StarIcon } from "../../basics/icons";
import styles from "./form.module.css";
import { IconPick } from "./IconPick";
import { TagInput } from "./TagInput";
import { VisibilityChoices } from "./VisibilityChoices";

interface Props {
  titleId: string;
  wish: NewConstellation;
  onChange: (changes: Partial<NewConstellation>) => void;
  picture: Photo | null;
  onPick: (picture: Photo) => void;
  problem: string | null;
  onProblem: (problem: string | null) => void;
  busy: boolean;
  onCancel: () => void;
  onNext: () => void;
}

/** What a new constellation is called, and who may find it. */
export function DetailsForm(props: Props) {
  const { titleId, wish, onChange, picture, onPick, problem, onProblem, busy } = props;
  const { name, visibility, type, tags, description } = wish;

  function submit(event: SubmitEvent): void {
    event.preventDefault();
    onProblem(null);
    if (!name.trim()) onProblem("Give your constellation a name.");
    else if (visibility !== "invite" && !type)
      onProblem("Pick what kind of constellation it is, so people can find it.");
    else props.onNext();
  }

  return (
    <form className={styles.form} onSubmit={submit}>
      <div className={styles.fields}>
        <DialogTitle id={titleId}>Create a constellation</DialogTitle>
        <div className={styles.named}>
          <IconPick picked={picture} onPick={onPick} onProblem={onProblem} />
          <Field
            autoFocus
            label="Name"
            placeholder="Friday Raid Club"
            autoComplete="off"
            maxLength={CONSTELLATION_NAME_MAX}
            value={name}
            onChange={(name) => onChange({ name })}
          />
        </div>
        <fieldset className={styles.group}>
          <legend>Who can join</legend>
          <VisibilityChoices
            value={visibility}
            onChange={(visibility) => onChange({ visibility })}
          />
        </fieldset>
        {visibility !== "invite" && (
          <>
            <Labelled label="Kind">
              {(id) => (
                <Select
                  id={id}
                  options={TYPE_OPTIONS}
                  value={type ?? ""}
                  onChange={(type) => onChange({ type: type || null })}
                />
              )}
            </Labelled>
            <fieldset className={styles.group}>
              <legend>Genre tags</legend>
              <TagInput tags={tags} onChange={(tags) => onChange({ tags })} />
            </fieldset>
            <TextArea
              label={
                <>
                  Description <span className={styles.hint}>Shown in the directory</span>
                </>
              }
              rows={3}
              placeholder="What it's about, who it's for"
              maxLength={CONSTELLATION_DESCRIPTION_MAX}
              value={description ?? ""}
              onChange={(description) => onChange({ description })}
            />
          </>
        )}
        <p className={styles.note}>
          <StarIcon size={14} />
          You'll be the Owner. Rename, add or remove nebulas any time.
        </p>
      </div>
      <footer className={styles.foot}>
        {problem && <Note text={problem} />}
        <DialogActions>
          <Button look="quiet" onClick={props.onCancel}>
            Cancel
          </Button>
          <Button type="submit" disabled={busy}>
            Next: pick a starting point
          </Button>
        </DialogActions>
      </footer>
    </form>
  );
}
