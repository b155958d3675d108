import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { Section } from "../Section";
import { AddFeature } from "./AddFeature";
import { FeatureCard } from "./FeatureCard";
import styles from "./Features.module.css";
import { featureKeys } from "./featureEdits";

export function Features({ characterId }: { characterId: string }) {
  const { canEdit, change } = useSheetEditor(characterId);
  const features = useSheet(characterId, (sheet) => sheet.features);
  const keys = featureKeys(features);
  return (
    <Section title="Features and traits">
      {features.length === 0 && (
        <p className={styles.empty}>
          No features yet: class features, feats and racial traits go here.
        </p>
      )}
      <ul className={styles.features}>
        {features.map((feature, at) => {
          const key = keys[at] ?? feature.id;
          return canEdit ? (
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
          );
        })}
      </ul>
      {canEdit && <AddFeature characterId={characterId} />}
    </Section>
  );
}
