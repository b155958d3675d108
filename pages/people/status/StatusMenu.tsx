/*
 * Lets people pick one of four statuses or write their own words, with both going through one save
 * step. A click on a status and a save in the text form each end in the same function, which hands
 * the changes to the parent and closes the menu once they are saved. Nothing is marked ahead of
 * the answer: the pressed choice is read from the status the parent passes in, so it moves only
 * when that does.
 */
import type { MyStatus, OwnStatus, StatusChanges } from "../../../bridge/records/MyStatus";
import { whereAsked } from "../../foundation/answers/lateAnswers";
import { dotFor, STATUS_LABEL } from "../../foundation/avatars/presence";
import { StatusDot } from "../../foundation/avatars/StatusDot";
import { CheckIcon } from "../../foundation/icons/forms";
import { PanelCard } from "./PanelCard";
import styles from "./StatusMenu.module.css";
import { StatusTextForm } from "./StatusTextForm";

const TITLE = "Set your status";

const CHOICES: { id: OwnStatus; hint?: string }[] = [
  { id: "online" },
  { id: "away", hint: "Shows you're not at your computer" },
  { id: "dnd", hint: "Nimbro's sounds stay quiet" },
  { id: "invisible", hint: "Appear offline, but keep using Nimbro" },
];

interface Props {
  current: MyStatus;
  /** Opens and closes the menu, which lies below the panel that the button stands in. */
  button: Element;
  /** Answers whether the change was saved. */
  onChange: (changes: StatusChanges) => Promise<boolean>;
  onClose: () => void;
}

export function StatusMenu({ current, button, onChange, onClose }: Props) {
  async function save(changes: StatusChanges): Promise<boolean> {
    // After a refusal the menu stays open, so the words typed below are not lost. The second value
    // keeps a late answer from calling onClose when the menu it was asked from is no longer here.
    const [saved, isHere] = await whereAsked(onChange(changes));
    if (saved && isHere) onClose();
    // StatusTextForm waits on this promise while it sends, so the answer goes back whether or not
    // the menu has closed.
    return saved;
  }

  return (
    <PanelCard button={button} label={TITLE} className={styles.menu} onClose={onClose}>
      <h2 className={styles.title}>{TITLE}</h2>
      {CHOICES.map(({ id, hint }) => {
        // The undefined in data-autofocus matters: React would write false out as the attribute's
        // text, and a selector for the bare attribute would then match all four buttons.
        const isCurrent = id === current.status;
        return (
          <button
            key={id}
            type="button"
            className={styles.choice}
            aria-pressed={isCurrent}
            data-autofocus={isCurrent || undefined}
            onClick={() => save({ status: id })}
          >
            <span className={styles.dot} aria-hidden="true">
              <StatusDot status={dotFor(id)} ring="var(--behind)" />
            </span>
            <span className={styles.words}>
              {STATUS_LABEL[id]}
              {isCurrent && <CheckIcon />}
              {hint && <small>{hint}</small>}
            </span>
          </button>
        );
      })}
      <hr />
      <StatusTextForm current={current} onSave={save} />
    </PanelCard>
  );
}
