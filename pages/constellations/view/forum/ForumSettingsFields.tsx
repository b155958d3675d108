import { Button, LinkButton } from "../../../foundation/controls/Button";
import { Checkbox } from "../../../foundation/controls/Checkbox";
import { TextArea } from "../../../foundation/controls/Field";
import { Labelled } from "../../../foundation/controls/Labelled";
import { Select } from "../../../foundation/controls/Select";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import {
  type DraftTag,
  FORUM_GUIDELINES_MAX,
  FORUM_TAG_NAME_MAX,
  FORUM_TAGS_MAX,
  type ForumDraft,
  withTag,
} from "../../basics/forum/forumDraft";
import { TAG_COLOR_CHOICES } from "../../basics/forum/tags";
import styles from "./ForumSettingsFields.module.css";
import { TagChip } from "./TagChip";
import { SORTS } from "./texts";

const COLORS = TAG_COLOR_CHOICES.map((value) => ({
  value: value as string,
  label: value.charAt(0).toUpperCase() + value.slice(1),
}));

interface Props {
  draft: ForumDraft;
  /** Gets only what an edit changes. */
  onChange: (changes: Partial<ForumDraft>) => void;
}

/** What a forum asks of its signals, and the tags that it has for them. */
export function ForumSettingsFields({ draft, onChange }: Props) {
  const { guidelines, requireTag, sort, tags, newTag } = draft;
  return (
    <div className={styles.fields}>
      <TextArea
        label="Signal guidelines (shown when someone writes a signal)"
        rows={3}
        maxLength={FORUM_GUIDELINES_MAX}
        value={guidelines}
        onChange={(guidelines) => onChange({ guidelines })}
      />
      <fieldset className={styles.tags}>
        <legend>Tags</legend>
        <ul tabIndex={-1}>
          {tags.map((tag, place) => (
            <TagRow
              key={tag.id ?? `new ${place}`}
              tag={tag}
              onChange={(changes) => onChange({ tags: tags.with(place, { ...tag, ...changes }) })}
              onRemove={() => onChange({ tags: tags.toSpliced(place, 1) })}
            />
          ))}
        </ul>
        {tags.length < FORUM_TAGS_MAX && (
          <NewTag
            name={newTag}
            onType={(newTag) => onChange({ newTag })}
            onAdd={() => onChange({ tags: withTag(tags, newTag), newTag: "" })}
          />
        )}
      </fieldset>
      <Checkbox checked={requireTag} onChange={(requireTag) => onChange({ requireTag })}>
        Signals need at least one tag
      </Checkbox>
      <Labelled label="Default sort">
        {(id) => (
          <Select id={id} options={SORTS} value={sort} onChange={(sort) => onChange({ sort })} />
        )}
      </Labelled>
    </div>
  );
}

interface TagProps {
  tag: DraftTag;
  onChange: (changes: Partial<DraftTag>) => void;
  onRemove: () => void;
}

function TagRow({ tag, onChange, onRemove }: TagProps) {
  const { name, color, staffOnly } = tag;
  return (
    <li>
      <span className={styles.preview}>
        <TagChip tag={{ name: name || "Tag", color }} />
      </span>
      <input
        className={styles.name}
        aria-label="Tag name"
        maxLength={FORUM_TAG_NAME_MAX}
        value={name}
        onChange={({ target }) => onChange({ name: target.value })}
      />
      <Select
        aria-label="Color"
        options={COLORS}
        value={color}
        onChange={(color) => onChange({ color })}
      />
      <Checkbox checked={staffOnly} onChange={(staffOnly) => onChange({ staffOnly })}>
        Only staff can add it
      </Checkbox>
      <LinkButton
        onClick={({ currentTarget }) => {
          passFocusUp(currentTarget);
          onRemove();
        }}
      >
        Remove
      </LinkButton>
    </li>
  );
}

interface NewTagProps {
  name: string;
  onType: (name: string) => void;
  onAdd: () => void;
}

/** The form around these fields may have a button of its own, which Enter must not press. */
const NewTag = ({ name, onType, onAdd }: NewTagProps) => (
  <div className={styles.add}>
    <input
      className={styles.name}
      aria-label="New tag"
      placeholder="New tag"
      maxLength={FORUM_TAG_NAME_MAX}
      value={name}
      onChange={({ target }) => onType(target.value)}
      onKeyDown={(event) => {
        if (event.key !== "Enter" || event.nativeEvent.isComposing) return;
        event.preventDefault();
        onAdd();
      }}
    />
    <Button small look="quiet" onClick={onAdd}>
      + Add a tag
    </Button>
  </div>
);
