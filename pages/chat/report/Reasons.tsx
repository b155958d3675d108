import { useId } from "react";
import type { ReportReason } from "../../../bridge/records/Report";
import styles from "./Reasons.module.css";

const REASONS: readonly [id: ReportReason, label: string, description: string][] = [
  ["harassment", "Harassment or bullying", "Picking on, threatening or targeting someone"],
  ["spam", "Spam", "Ads, scams or the same thing over and over"],
  ["hate", "Hate", "Attacking people for who they are"],
  ["sexual", "Sexual content", "Unwanted or explicit sexual messages or pictures"],
  ["violence", "Violence or threats", "Threatening to hurt someone"],
  ["self_harm", "Self-harm", "Someone may be in danger of hurting themselves"],
  ["other", "Something else", "Tell us what happened below"],
];

interface Props {
  chosen: ReportReason | null;
  onChoose: (reason: ReportReason) => void;
}

export function Reasons({ chosen, onChoose }: Props) {
  const name = useId();
  return (
    <fieldset className={styles.reasons}>
      <legend>What's wrong?</legend>
      {REASONS.map(([id, label, description], place) => (
        <label key={id}>
          <input
            type="radio"
            name={name}
            data-autofocus={place === 0 || undefined}
            aria-describedby={`${name}-${id}`}
            checked={chosen === id}
            onChange={() => onChoose(id)}
          />
          <span>
            {label}
            <small id={`${name}-${id}`}>{description}</small>
          </span>
        </label>
      ))}
    </fieldset>
  );
}
