import { useRef, useState } from "react";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import { useFocusBack } from "../../../foundation/useFocusBack";
import { TextBox } from "../../basics/boxes";
import type { SheetAttack } from "../../rules/sheet";
import { InWords } from "../InWords";
import styles from "./AttackNotes.module.css";

const NOTES_MAX = 500;

interface Props {
  attack: Pick<SheetAttack, "name" | "notes">;
  canEdit: boolean;
  onChange: (notes: string) => void;
}

/** To be read, and changed in place. */
export function AttackNotes({ attack, canEdit, onChange }: Props) {
  const { name, notes } = attack;
  const [isOpen, setOpen] = useState(false);
  const button = useFocusBack(isOpen);
  if (!canEdit) {
    return (
      notes && (
        <p className={styles.notes}>
          <EmojiText text={notes} />
        </p>
      )
    );
  }
  if (isOpen) return <NotesBox {...{ name, notes, onChange }} onClose={() => setOpen(false)} />;
  return (
    <button
      ref={button}
      type="button"
      className={`${styles.notes} ${styles.button} ${notes ? "" : styles.empty}`}
      onClick={() => setOpen(true)}
    >
      <InWords name={`${name} notes: ${notes || "none"} (change)`}>
        <span>
          <EmojiText text={notes || "Add notes"} />
        </span>
      </InWords>
    </button>
  );
}

interface BoxProps extends Pick<Props, "onChange"> {
  name: string;
  notes: string;
  onClose: () => void;
}

function focusBox(around: HTMLElement | null): void {
  const box = around?.querySelector("textarea");
  box?.focus();
  box?.setSelectionRange(box.value.length, box.value.length);
}

/** The box hands over its words when it goes, however that comes about; only Escape leaves them behind. */
function NotesBox({ name, notes, onChange, onClose }: BoxProps) {
  const isTakenBack = useRef(false);
  return (
    <div ref={focusBox}>
      <TextBox
        multiline
        className={styles.area}
        label={`${name} notes`}
        maxLength={NOTES_MAX}
        value={notes}
        onChange={(next) => isTakenBack.current || onChange(next)}
        // Only then has the next control the focus, which the button would take from it.
        onLeave={() => setTimeout(onClose)}
        onEnter={onClose}
      />
      <OnEscape
        onEscape={() => {
          isTakenBack.current = true;
          onClose();
        }}
      />
    </div>
  );
}
