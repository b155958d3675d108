import { Button } from "../../../foundation/controls/Button";
import choice from "../../../foundation/controls/Choices.module.css";
import { Note } from "../../../foundation/controls/Note";
import { DialogActions, DialogTitle } from "../../../foundation/dialogs/Dialog";
import { accentStyle } from "../../basics/colors";
import form from "./form.module.css";
import styles from "./TemplatePicker.module.css";
import { TemplatePreview } from "./TemplatePreview";
import { BLANK_TEMPLATE, type ConstellationTemplate, PREMADE_TEMPLATES } from "./templates";

interface Props {
  titleId: string;
  /** The id of the chosen template. */
  value: string;
  onChange: (templateId: string) => void;
  problem: string | null;
  busy: boolean;
  onBack: () => void;
  onCreate: () => void;
}

/** What a new constellation starts with. */
export function TemplatePicker(props: Props) {
  const { titleId, value, onChange, problem, busy, onBack, onCreate } = props;
  const chosen = PREMADE_TEMPLATES.find(({ id }) => id === value) ?? BLANK_TEMPLATE;
  const choiceOf = (template: ConstellationTemplate) => (
    <Choice
      key={template.id}
      template={template}
      on={template.id === value}
      onPick={() => onChange(template.id)}
    />
  );

  return (
    <div className={`accented ${styles.picker}`} style={accentStyle(chosen)}>
      <header className={form.head}>
        <DialogTitle id={titleId}>Start a constellation</DialogTitle>
        <p>Pick a starting point. You can change every part of it afterwards.</p>
      </header>
      <fieldset aria-label="Starting points" className={styles.choices}>
        {choiceOf(BLANK_TEMPLATE)}
        <p className={styles.divider}>Choose a premade template</p>
        {PREMADE_TEMPLATES.map(choiceOf)}
      </fieldset>
      <section
        className={styles.preview}
        aria-label={`What you'll get: ${chosen.name}`}
        aria-live="polite"
      >
        <TemplatePreview {...chosen} />
        <DialogActions>
          <Button look="quiet" onClick={onBack}>
            Back
          </Button>
          <Button disabled={busy} aria-busy={busy} onClick={onCreate}>
            {busy ? "Creating…" : `Create ${chosen.name}`}
          </Button>
        </DialogActions>
      </section>
      {problem && <Note text={problem} />}
    </div>
  );
}

/** The button that has led here is gone. */
const takeFocus = (chosen: HTMLElement | null) => chosen?.focus({ preventScroll: true });

interface ChoiceProps {
  template: ConstellationTemplate;
  on: boolean;
  onPick: () => void;
}

const Choice = ({ template, on, onPick }: ChoiceProps) => (
  <button
    ref={on ? takeFocus : undefined}
    type="button"
    className={`accented ${choice.choice} ${styles.choice}`}
    style={accentStyle(template)}
    aria-pressed={on}
    onClick={onPick}
  >
    <i data-empty={template === BLANK_TEMPLATE} aria-hidden="true" />
    <strong>{template.name}</strong>
    <span>{template.what}</span>
  </button>
);
