import { useShallow } from "zustand/react/shallow";
import { useCalls } from "../../../calls/basics/store";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useCf, useCfStore } from "../../basics/cf";
import styles from "./SoundsPanel.module.css";

/** Whom the whisper key is for. */
export function WhisperChoice() {
  const isInCall = useCalls(({ room }) => room !== null);
  const isChosen = useCf(({ whisperTo }) => whisperTo !== null);
  const others = useCf(
    useShallow(({ t, me }) =>
      t.members.map(({ userId }) => userId).filter((userId) => userId !== me.id),
    ),
  );
  return (
    <section>
      <h2>Whisper to a player</h2>
      {!isInCall && <p>Join the call to whisper.</p>}
      <div className={styles.people}>
        {others.map((userId) => (
          <Person key={userId} userId={userId} disabled={!isInCall} />
        ))}
      </div>
      <p>
        {isChosen
          ? "Hold V to whisper: only they hear you while you hold it."
          : "Pick a player, then hold V to talk only to them."}
      </p>
    </section>
  );
}

interface Props {
  userId: string;
  disabled: boolean;
}

function Person({ userId, disabled }: Props) {
  const cf = useCfStore();
  const name = useCf(({ nameOf }) => nameOf(userId));
  const isChosen = useCf(({ whisperTo }) => whisperTo === userId);
  return (
    <button
      type="button"
      aria-pressed={isChosen}
      disabled={disabled}
      onClick={() => cf.setState({ whisperTo: isChosen ? null : userId })}
    >
      <EmojiText text={name} />
    </button>
  );
}
