import { useId } from "react";
import { changeAppSettings, useAppSettings } from "../../../foundation/appSettings";
import card from "../../../foundation/controls/choiceCard.module.css";
import styles from "./LookStep.module.css";
import { WELCOME_ACCENTS, WELCOME_THEMES } from "./looks";
import { Step, type StepPlace } from "./Step";
import { ThemeDrawing } from "./ThemeDrawing";

/** What is picked shows at once in the whole window, this dialog included. */
export function LookStep(place: StepPlace) {
  const theme = useAppSettings((settings) => settings?.theme);
  const accent = useAppSettings((settings) => settings?.accent);
  const name = useId();

  return (
    <Step {...place} title="Pick your look" lead="Change it later in Settings → General.">
      <div role="radiogroup" aria-label="Theme" className={styles.themes}>
        {WELCOME_THEMES.map((each) => (
          <label key={each.id} className={card.card}>
            <input
              type="radio"
              name={`${name}-theme`}
              checked={each.id === theme}
              onChange={() => void changeAppSettings({ theme: each.id })}
            />
            <ThemeDrawing theme={each.id} />
            {each.name}
          </label>
        ))}
      </div>
      <div className={styles.accents}>
        <span aria-hidden="true">Accent</span>
        <div role="radiogroup" aria-label="Accent color">
          {WELCOME_ACCENTS.map(({ value, label, swatch }) => (
            <input
              key={value}
              type="radio"
              name={`${name}-accent`}
              aria-label={label}
              title={label}
              style={{ background: swatch }}
              checked={value === accent}
              onChange={() => void changeAppSettings({ accent: value })}
            />
          ))}
        </div>
      </div>
    </Step>
  );
}
