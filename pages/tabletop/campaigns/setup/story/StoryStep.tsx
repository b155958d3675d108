import { HUB_LIMITS } from "../../../../../bridge/records/tabletop/Hub";
import { Field } from "../../../../foundation/controls/Field";
import { CardChoice } from "../CardChoice";
import step from "../step.module.css";
import { BannerButton } from "./BannerButton";
import { LevelField } from "./LevelField";
import { StoryBefore } from "./StoryBefore";
import styles from "./StoryStep.module.css";
import type { StoryDraft } from "./useStory";

const NAME_MAX = 60;

const WAYS = [
  {
    value: "fresh",
    title: "Starting fresh",
    text: "Session 1, characters at level 1 (or the level you pick)",
  },
  {
    value: "continuing",
    title: "Continuing a campaign",
    text: "Coming from Roll20, another app, Discord or the kitchen table",
  },
] as const;

interface Props {
  draft: StoryDraft;
  isSaving: boolean;
}

export function StoryStep({ draft, isSaving }: Props) {
  const { fields, change, banner, hasLoaded } = draft;
  const way = fields.isContinuing ? "continuing" : "fresh";
  return (
    <div className={step.step}>
      <div className={styles.face}>
        <Field
          label="Name"
          maxLength={NAME_MAX}
          autoComplete="off"
          value={fields.name}
          onChange={(name) => change({ name })}
        />
        <Field
          label="One line pitch (players see it on the hub)"
          placeholder="A drowned temple, a bell that won’t stop ringing"
          maxLength={HUB_LIMITS.pitch}
          autoComplete="off"
          value={fields.pitch}
          onChange={(pitch) => change({ pitch })}
        />
        <BannerButton
          fileId={fields.bannerFileId}
          isUploading={banner.isUploading}
          onPress={() => void banner.pick()}
        />
      </div>
      <CardChoice
        label="New story or continuing"
        cards={WAYS}
        value={hasLoaded ? way : null}
        onChange={(next) => change({ isContinuing: next === "continuing" })}
      />
      {fields.isContinuing ? (
        <StoryBefore fields={fields} change={change} isSaving={isSaving} />
      ) : (
        <div className={styles.level}>
          <LevelField
            label="Characters start at level"
            disabled={!hasLoaded}
            value={draft.startLevel}
            onChange={draft.startAt}
          />
        </div>
      )}
    </div>
  );
}
