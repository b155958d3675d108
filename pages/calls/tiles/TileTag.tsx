/*
 * Shows a person's label on their tile, with icons for being muted and for talking. Two separate
 * stores feed it: the call store knows who is muted or speaking, the audio store knows whom this
 * listener has silenced. Each selector picks one value for one id, so that a change about somebody
 * else need not redraw this tag.
 */
import type { User } from "../../../bridge/records/User";
import { isMe } from "../../foundation/answers/session";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { MicOffIcon, SpeakerOffIcon, SpeakingIcon } from "../../foundation/icons/calls";
import { isMutedForMe, useCallAudio } from "../basics/callAudio";
import { isMuted, isSpeaking } from "../basics/rules";
import { useCalls } from "../basics/store";
import styles from "./TileTag.module.css";
import { useTileLabel } from "./tileState";

/** Who it is, and whether they can be heard. */
export function TileTag({ person }: { person: User }) {
  const { id } = person;
  const label = useTileLabel(person);
  // Independent of `muted` below: somebody can be silenced here and be muted in the call too, and
  // then both icons stand side by side.
  const mutedForMe = useCallAudio((audio) => isMutedForMe(id, audio));
  const muted = useCalls((calls) => isMuted(calls, id));
  // Muted wins over speaking, so the two icons never show together. The hook has to stay on the
  // left of `&&`: behind `!muted` it would be skipped for muted people, and React needs the same
  // hooks on every render.
  const talking = useCalls((calls) => isSpeaking(calls, id)) && !muted;
  return (
    <span className={styles.line}>
      <span className={styles.tag}>
        {mutedForMe && (
          <span role="img" aria-label="Muted for you" title="Muted for you">
            <SpeakerOffIcon size={14} />
          </span>
        )}
        {muted && (
          <span role="img" aria-label="Muted" title="Muted">
            <MicOffIcon size={14} />
          </span>
        )}
        {talking && <SpeakingIcon size={14} />}
        <span className={styles.label}>
          <EmojiText text={label} />
        </span>
        {talking && !isMe(id) && <span className={styles.talking}>· talking</span>}
      </span>
    </span>
  );
}
