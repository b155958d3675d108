import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { keyed } from "../../basics/sheets/entries";
import { useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { Section } from "../Section";
import { AddFeature } from "./AddFeature";
import { FeatureCard } from "./FeatureCard";
import styles from "./Features.module.css";

export function Features({ characterId }: { characterId: string }) {
  const { canEdit, change } = useSheetEditor(characterId);
  const features = useSheet(characterId, (sheet) => sheet.features);
  return (
    <Section title="Features and traits">
      {features.length === 0 && (
        <p className={styles.empty}>
          No features yet: class features, feats and racial traits go here.
        </p>
      )}
      <ul className={styles.features}>
        {keyed(features).map(([key, feature]) =>
          canEdit ? (
            <FeatureCard key={key} entry={key} feature={feature} change={change} />
          ) : (
            <li key={key}>
              <strong>
                <EmojiText text={feature.name} />
              </strong>
              <p>
                <EmojiText text={feature.text} />
              </p>
            </li>
          ),
        )}
      </ul>
      {canEdit && <AddFeature characterId={characterId} />}
    </Section>
  );
}
