/*
 * Lays out the settings page on which a constellation is described, and mixes two ways of saving.
 * Name, description and what `JoinSection` shows belong to one draft from `useAbout`, which goes
 * out when "Save changes" is pressed. The sections between them save on their own and take no
 * props, so they neither read that draft nor wait for its button. Without the right to edit, the
 * fields are disabled or become plain text, and the save button is left out.
 */
import { Field, TextArea } from "../../../foundation/controls/Field";
import { Labelled } from "../../../foundation/controls/Labelled";
import { Select } from "../../../foundation/controls/Select";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { reveal } from "../../../foundation/reveal";
import { Section, Sections } from "../../../foundation/rows/Section";
import { useAfterChange } from "../../../foundation/useAfterChange";
import {
  CONSTELLATION_DESCRIPTION_MAX,
  CONSTELLATION_NAME_MAX,
  TYPE_OPTIONS,
  VISIBILITY_LABELS,
} from "../../basics/choices";
import { TagInput } from "../../home/joining/TagInput";
import { VisibilityChoices } from "../../home/joining/VisibilityChoices";
import { type About, useAbout } from "./about";
import { AccentSection, BannerSection, ColorSection, Icon } from "./Looks";
import { NewMembersSection, SharingSection } from "./Manners";
import styles from "./overview.module.css";
import { RulesSection } from "./RulesSection";
import { SaveButton } from "./SaveButton";
import { useMayEdit } from "./useSetting";

/** What a constellation is. What shows at once stands between the fields that are saved together. */
export function OverviewPage() {
  // Called once, and handed to `JoinSection` whole. The hook keeps `isTyping` in its own state, so
  // a second call down there would report a half-typed tag to a copy that this save button never
  // reads.
  const about = useAbout();
  const { fields, change, isChanged, isWritten, save } = about;
  const mayEdit = useMayEdit();
  // Acts only when the form becomes changed. Going back to unchanged, after a save or by undoing
  // the edit, scrolls nothing.
  useAfterChange(isChanged, () => {
    // The button that comes into sight may lie over what is being written.
    if (isChanged) reveal(document.activeElement);
  });
  return (
    <div className={styles.page} data-written={isWritten}>
      <Sections>
        <div className={styles.face}>
          <Icon />
        </div>
        <Field
          label="Name"
          autoComplete="off"
          maxLength={CONSTELLATION_NAME_MAX}
          disabled={!mayEdit}
          value={fields.name}
          onChange={(name) => change({ name })}
        />
        <ColorSection />
        <AccentSection />
        <BannerSection />
        <RulesSection />
        <NewMembersSection />
        <SharingSection />
        <JoinSection about={about} />
        <TextArea
          label="Description"
          rows={4}
          maxLength={CONSTELLATION_DESCRIPTION_MAX}
          disabled={!mayEdit}
          value={fields.description}
          onChange={(description) => change({ description })}
        />
      </Sections>
      {mayEdit && (
        <div tabIndex={-1} className={styles.save}>
          <SaveButton label="Save changes" isChanged={isChanged} save={save} />
        </div>
      )}
    </div>
  );
}

/**
 * Choosing "invite" hides the kind and the tags but doesn't clear them. They stay in the draft and
 * are still sent with a save, so switching back to another visibility shows them as they were.
 */
function JoinSection({ about: { fields, change, setTyping } }: { about: About }) {
  // `type` is an empty string here where the server has null; `useAbout` turns it back into null
  // before sending.
  const { visibility, type, tags } = fields;
  // Decides between controls and text: the choices and the tag input are swapped for paragraphs,
  // while the select is merely disabled.
  const mayEdit = useMayEdit();
  return (
    <Section title="Who can join">
      {mayEdit ? (
        <VisibilityChoices value={visibility} onChange={(visibility) => change({ visibility })} />
      ) : (
        <p>{VISIBILITY_LABELS[visibility].name}</p>
      )}
      {visibility !== "invite" && (
        <>
          <Labelled label="Kind">
            {(id) => (
              <Select
                id={id}
                options={TYPE_OPTIONS}
                disabled={!mayEdit}
                value={type}
                onChange={(type) => change({ type })}
              />
            )}
          </Labelled>
          <fieldset className={styles.tags}>
            <legend>Genre tags</legend>
            {mayEdit ? (
              <TagInput tags={tags} onChange={(tags) => change({ tags })} onTyping={setTyping} />
            ) : (
              <p>
                <EmojiText text={tags.map((tag) => `#${tag}`).join(" ") || "None"} />
              </p>
            )}
          </fieldset>
        </>
      )}
    </Section>
  );
}
