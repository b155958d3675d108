import { HUB_LIMITS } from "../../../../../bridge/records/tabletop/Hub";
import { TextArea } from "../../../../foundation/controls/Field";
import { Labelled } from "../../../../foundation/controls/Labelled";
import { NumberField } from "../../../../foundation/controls/NumberField";
import { LevelField } from "./LevelField";
import styles from "./StoryBefore.module.css";
import type { StoryDraft } from "./useStory";

interface Props extends Pick<StoryDraft, "fields" | "change"> {
  isSaving: boolean;
}

/** Where a story stands that has begun elsewhere. */
export const StoryBefore = ({ fields, change, isSaving }: Props) => (
  <div className={styles.before}>
    <Labelled label="Sessions played so far">
      {(id) => (
        <NumberField<never>
          id={id}
          min={0}
          max={999}
          empty={0}
          value={fields.sessionsBefore}
          onChange={(sessionsBefore) => change({ sessionsBefore })}
        />
      )}
    </Labelled>
    <LevelField label="Party level" value={fields.level} onChange={(level) => change({ level })} />
    <TextArea
      label="The story so far (becomes the first recap in the hub)"
      rows={4}
      placeholder="The party cleared the docks, made an enemy of…"
      maxLength={HUB_LIMITS.recap}
      value={fields.soFar}
      onChange={(soFar) => change({ soFar })}
    />
    <TextArea
      label="Open quests (one per line)"
      rows={3}
      // They leave the box once they are sent.
      readOnly={isSaving}
      value={fields.quests}
      onChange={(quests) => change({ quests })}
    />
    <p>
      {`Players bring their characters at level ${fields.level}: import a character sheet PDF, copy the numbers in from another sheet, or build one at that level. Upload your map pictures as scenes in step 4.`}
    </p>
  </div>
);
