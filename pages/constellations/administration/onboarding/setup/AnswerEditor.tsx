/*
 * Edits one answer of a question, without holding a copy of it: each field shows what is in the
 * answer and hands a whole new answer up through onChange. Role chips and nebula chips switch ids
 * in the answer's two id lists. Nothing is sent from here, so Done just closes the editor, while
 * what was typed is already in the draft that the page saves.
 */
import type { OnboardingAnswer } from "../../../../../bridge/records/constellations/Onboarding";
import { Button } from "../../../../foundation/controls/Button";
import { Field } from "../../../../foundation/controls/Field";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { SmallPrint, Subtitle } from "../../../../foundation/rows/Section";
import { toggled } from "../../../../foundation/toggled";
import { useConstellation } from "../../../basics/here";
import { nebulaLabel } from "../../../basics/nebulas/gates";
import {
  ONBOARDING_DESCRIPTION_MAX,
  ONBOARDING_EMOJI_MAX,
  ONBOARDING_LABEL_MAX,
} from "../../../basics/onboarding";
import { Chip, Chips } from "../../../home/dashboard/Chips";
import { RoleDot } from "../../basics/RoleDot";
import type { Room } from "../rooms";
import styles from "./QuestionCard.module.css";
import { givableIn } from "./setup";

interface Props {
  answer: OnboardingAnswer;
  /**
   * With the choices still in the draft laid over them, so a nebula made optional a moment ago can
   * be picked here before anything is saved.
   */
  rooms: readonly Room[];
  onChange: (answer: OnboardingAnswer) => void;
  onRemove: () => void;
  onDone: () => void;
}

export function AnswerEditor({ answer, rooms, onChange, onRemove, onDone }: Props) {
  const { emoji, label, description, roleIds, nebulaIds } = answer;
  // Custom roles without permissions, out of those members may pick themselves. An id in roleIds
  // that is not among them gets no chip, and toSend drops it when the page is saved.
  const roles = givableIn({ roles: useConstellation((detail) => detail.roles) });
  // An id in nebulaIds whose room is no longer optional stays in the answer but has no chip. Say
  // it holds a and b, and b becomes ordinary: just a is shown, b is left out on saving, and b's
  // chip is pressed again if b turns optional before that.
  const optional = rooms.filter((room) => room.optional);
  // Spreads the answer of this render, so two calls in one event would lose the first: put changes
  // that belong together into one call.
  const change = (changes: Partial<OnboardingAnswer>) => onChange({ ...answer, ...changes });
  // Done waits for a label that is more than spaces, the same rule by which problemOf refuses to
  // save.
  return (
    <div className={styles.editor}>
      <div className={styles.named}>
        <Field
          label="Emoji"
          autoComplete="off"
          maxLength={ONBOARDING_EMOJI_MAX}
          placeholder="🙂"
          value={emoji}
          onChange={(emoji) => change({ emoji })}
        />
        <Field
          autoFocus
          label="Answer"
          autoComplete="off"
          maxLength={ONBOARDING_LABEL_MAX}
          placeholder="Answer"
          value={label}
          onChange={(label) => change({ label })}
        />
      </div>
      <Field
        label="Description"
        autoComplete="off"
        maxLength={ONBOARDING_DESCRIPTION_MAX}
        placeholder="A few words (optional)"
        value={description}
        onChange={(description) => change({ description })}
      />
      <Subtitle>Gives roles</Subtitle>
      {roles.length === 0 ? (
        <SmallPrint>No roles members pick themselves yet (Settings → Roles).</SmallPrint>
      ) : (
        <Chips label="Gives roles">
          {roles.map((role) => (
            <Chip
              key={role.id}
              isPressed={roleIds.includes(role.id)}
              onClick={() => change({ roleIds: toggled(roleIds, role.id) })}
            >
              <RoleDot role={role} /> <EmojiText text={role.name} />
            </Chip>
          ))}
        </Chips>
      )}
      <Subtitle>Shows optional nebulas</Subtitle>
      {optional.length === 0 ? (
        <SmallPrint>Take a nebula out of “Everyone sees” to make it optional.</SmallPrint>
      ) : (
        <Chips label="Shows optional nebulas">
          {optional.map((room) => (
            <Chip
              key={room.id}
              isPressed={nebulaIds.includes(room.id)}
              onClick={() => change({ nebulaIds: toggled(nebulaIds, room.id) })}
            >
              <EmojiText text={nebulaLabel(room)} />
            </Chip>
          ))}
        </Chips>
      )}
      <footer className={styles.ends}>
        <Button small look="wary" onClick={onRemove}>
          Remove answer
        </Button>
        <Button small disabled={!label.trim()} onClick={onDone}>
          Done
        </Button>
      </footer>
    </div>
  );
}
