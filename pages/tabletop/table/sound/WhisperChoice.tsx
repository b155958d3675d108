import { useCalls } from "../../../calls/basics/store";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useCf, useCfStore } from "../../basics/cf";
import { isInCallOf } from "../../basics/sound/whisperKey";
import { Chip } from "../Chip";
import { PanelHead } from "../PanelHead";
import { useOthers } from "../useOthers";
import styles from "./SoundsPanel.module.css";

/** Whom the whisper key is for. */
export function WhisperChoice() {
  const homeId = useCf(({ t }) => t.campaign.home.id);
  const isInCall = useCalls(isInCallOf(homeId));
  const isChosen = useCf(({ whisperTo }) => whisperTo !== null);
  const others = useOthers();
  return (
    <section>
      <PanelHead title="Whisper to a player" />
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
    <Chip
      isOn={isChosen}
      disabled={disabled}
      onClick={() => cf.setState({ whisperTo: isChosen ? null : userId })}
    >
      <EmojiText text={name} />
    </Chip>
  );
}
