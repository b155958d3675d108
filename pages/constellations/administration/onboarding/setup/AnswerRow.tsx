/*
 * Shows one answer while it is not being edited: its emoji, words and a list of what picking it
 * brings. That list is worked out on each render from the answer's ids, the constellation's roles
 * and the rooms of the draft, so it follows unsaved changes too. The pencil asks the parent to put
 * the editor in its place.
 */
import type { OnboardingAnswer } from "../../../../../bridge/records/constellations/Onboarding";
import { IconButton } from "../../../../foundation/controls/IconButton";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { PencilIcon } from "../../../../foundation/icons/editing";
import { useConstellation } from "../../../basics/here";
import { nebulaLabel, opensFor } from "../../../basics/nebulas/gates";
import type { Room } from "../rooms";
import styles from "./QuestionCard.module.css";

interface Props {
  answer: OnboardingAnswer;
  rooms: readonly Room[];
  onEdit: () => void;
}

/** An answer, with what it gives. */
export function AnswerRow({ answer, rooms, onEdit }: Props) {
  const { emoji, label, description, roleIds, nebulaIds } = answer;
  const roles = useConstellation((detail) => detail.roles);
  // Nebulas come from two sides: those that the answer's roles open, and optional ones it names
  // itself. An id of a room that is not optional now adds nothing here.
  const shown = [
    ...opensFor(rooms, roleIds),
    ...rooms.filter(({ id, optional }) => optional && nebulaIds.includes(id)),
  ];
  // The lines serve as React keys, so they have to differ. A nebula found on both sides gives
  // “shows …” twice, and the set leaves one.
  const gifts = new Set([
    ...roles.filter(({ id }) => roleIds.includes(id)).map(({ name }) => `gives ${name}`),
    ...shown.map((room) => `shows ${nebulaLabel(room)}`),
  ]);
  return (
    <div className={styles.answer}>
      {emoji && (
        <span className={styles.emoji}>
          <EmojiText text={emoji} />
        </span>
      )}
      <div className={styles.words}>
        <strong>
          <EmojiText text={label || "New answer"} />
        </strong>
        {description && (
          <p>
            <EmojiText text={description} />
          </p>
        )}
        {gifts.size > 0 && (
          <ul className={styles.gifts}>
            {[...gifts].map((gift) => (
              <li key={gift}>
                <EmojiText text={gift} />
              </li>
            ))}
          </ul>
        )}
      </div>
      <IconButton label={`Edit ${label}`} onClick={onEdit}>
        <PencilIcon />
      </IconButton>
    </div>
  );
}
