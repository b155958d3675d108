import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useCf } from "../../basics/cf";
import styles from "./StepList.module.css";
import { SETUP_STEPS } from "./steps";

interface Props {
  isNew: boolean;
  /** What is typed as the campaign's name. */
  name: string;
  step: number;
  saved: ReadonlySet<number>;
  onStep: (step: number) => void;
}

/** Leads to each step. What is typed on the one that is left stays there. */
export function StepList({ isNew, name, step, saved, onStep }: Props) {
  const known = useCf(({ t }) => t.campaign.name);
  return (
    <nav aria-label="Setup steps" className={styles.side}>
      <header>
        <p className={styles.kicker}>{isNew ? "New campaign" : "Campaign settings"}</p>
        <h2>
          <EmojiText text={name || known} />
        </h2>
      </header>
      <ol>
        {SETUP_STEPS.map(({ title, line }, index) => {
          const at = index + 1;
          const isHere = at === step;
          return (
            <li key={title}>
              <button
                type="button"
                aria-current={isHere ? "step" : undefined}
                data-saved={saved.has(at)}
                className={styles.step}
                onClick={() => onStep(at)}
              >
                <i>{saved.has(at) && !isHere ? "✓" : at}</i>
                <strong>{title}</strong>
                <span>
                  <EmojiText text={at === 1 ? name || line : line} />
                </span>
              </button>
            </li>
          );
        })}
      </ol>
      <footer className={styles.note}>
        <strong>Everything here can change later</strong>
        <p>
          The campaign hub’s Settings button opens this again. Skip ahead any time: the table works
          with the defaults.
        </p>
      </footer>
    </nav>
  );
}
