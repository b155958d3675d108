import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { useDraft } from "../../../foundation/answers/drafts";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Checkbox } from "../../../foundation/controls/Checkbox";
import { Field } from "../../../foundation/controls/Field";
import { Labelled } from "../../../foundation/controls/Labelled";
import { Select } from "../../../foundation/controls/Select";
import { reveal } from "../../../foundation/reveal";
import { NEBULA_NAME_MAX, NEBULA_TOPIC_MAX, STAGE_SPEAKER_CHOICES } from "../../basics/choices";
import { useConstellation, useHere } from "../../basics/here";
import { isChatty } from "../../basics/nebulas/nebulas";
import { FollowersList } from "../../view/follows/FollowersList";
import { FollowingList } from "../../view/follows/FollowingList";
import { CloseDaysField } from "../../view/forum/CloseDaysField";
import { ForumSettingsFields } from "../../view/forum/ForumSettingsFields";
import { adminApi } from "../basics/adminApi";
import { useChanges, useIsBusy } from "../basics/changes";
import styles from "./NebulaEditor.module.css";
import { changesFrom, nebulaDraftOf } from "./nebulaDraft";
import { WhoCanSee } from "./WhoCanSee";

const TRAIL_STARTERS = [
  { value: "all", label: "Everyone who can post" },
  { value: "staff", label: "Staff only" },
];
const SPEAKER_LIMITS = STAGE_SPEAKER_CHOICES.map((value) => ({ value, label: `${value}` }));

interface Props {
  nebula: Nebula;
  onClose: () => void;
}

/** What nobody has touched in it follows the nebula, also while the change is on its way. */
export function NebulaEditor({ nebula, onClose }: Props) {
  const { id, kind } = nebula;
  const { constellationId } = useHere();
  const me = useConstellation((detail) => detail.me);
  const { run } = useChanges();
  const isBusy = useIsBusy();
  const [isSaving, once] = useBusy();
  const written = useDraft(nebulaDraftOf(nebula), `nebula ${id}`);
  const { fields: draft, change } = written;

  const save = () =>
    once(async (isWanted) => {
      const sent = written.touched();
      const saving = run(({ nebulas }) => {
        const newest = nebulas.find((each) => each.id === id) ?? nebula;
        const changes = changesFrom(newest, { ...nebulaDraftOf(newest), ...sent });
        return adminApi.updateNebula(constellationId, id, changes);
      });
      const hasWorked = await written.whileSending(saving);
      // Whoever has typed on stays.
      if (hasWorked && isWanted() && Object.keys(written.touched()).length === 0) onClose();
    });

  const closeDays = (what: "trails" | "signals") => (
    <CloseDaysField
      what={what}
      value={draft.threadCloseDays}
      onChange={(threadCloseDays) => change({ threadCloseDays })}
    />
  );

  return (
    <form
      ref={reveal}
      className={styles.editor}
      data-written={written.isWritten}
      onSubmit={(event) => {
        event.preventDefault();
        void save();
      }}
    >
      <div className={styles.pair}>
        <Field
          label="Name"
          autoFocus
          maxLength={NEBULA_NAME_MAX}
          value={draft.name}
          onChange={(name) => change({ name })}
        />
        <Field
          label="Topic"
          placeholder="Topic (optional)"
          maxLength={NEBULA_TOPIC_MAX}
          value={draft.topic}
          onChange={(topic) => change({ topic })}
        />
      </div>
      {kind === "text" && (
        <>
          <Checkbox checked={draft.readOnly} onChange={(readOnly) => change({ readOnly })}>
            Announcements (only moderators post)
          </Checkbox>
          <div className={styles.pair}>
            <Labelled label="Who can start trails">
              {(fieldId) => (
                <Select
                  id={fieldId}
                  options={TRAIL_STARTERS}
                  value={draft.threadsStaffOnly ? "staff" : "all"}
                  onChange={(who) => change({ threadsStaffOnly: who === "staff" })}
                />
              )}
            </Labelled>
            {closeDays("trails")}
          </div>
        </>
      )}
      {kind === "forum" && (
        <>
          <ForumSettingsFields draft={draft} onChange={change} />
          {closeDays("signals")}
        </>
      )}
      {kind === "stage" && (
        <Labelled label="Speaker limit (each stage starts with it)">
          {(fieldId) => (
            <Select
              id={fieldId}
              options={SPEAKER_LIMITS}
              value={draft.stageSpeakerLimit}
              onChange={(stageSpeakerLimit) => change({ stageSpeakerLimit })}
            />
          )}
        </Labelled>
      )}
      {kind === "announcement" && (
        <FollowersList constellation={{ id: constellationId, me }} nebula={nebula} />
      )}
      {isChatty(nebula) && (
        <FollowingList constellation={{ id: constellationId }} nebula={nebula} />
      )}
      <WhoCanSee what="nebula" gate={draft} onChange={change} />
      <footer className={styles.foot}>
        <Button small look="quiet" onClick={onClose}>
          Cancel
        </Button>
        <Button small type="submit" disabled={isBusy} aria-busy={isSaving}>
          Save
        </Button>
      </footer>
    </form>
  );
}
