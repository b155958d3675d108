import type { OverlaySettings, OverlayVoice } from "../../../../bridge/records/Overlay";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { MicOffIcon } from "../../../foundation/icons/calls";
import { firstWord } from "../../../people/basics/names";
import { HeadsetIcon } from "../icons";
import { isTalking, VoiceFace } from "../VoiceFace";
import { PaneHead } from "./PaneHead";
import styles from "./VoicePanel.module.css";

const FACE_SIZE = { full: 28, talking: 32, photos: 40, off: 0 };

interface Props {
  voice: OverlayVoice;
  look: OverlaySettings["voice"];
}

/** Who is in the call, or only those who speak. */
export function VoicePanel({ voice, look }: Props) {
  const people = look === "talking" ? voice.people.filter(isTalking) : voice.people;
  if (look === "off" || people.length === 0) return null;
  return (
    <section className={styles.panel} data-look={look} aria-label="Voice">
      {look === "full" && <PaneHead icon={<HeadsetIcon />} title={voice.title} />}
      <ul>
        {people.map((person) => (
          <li key={person.id} data-muted={person.muted}>
            <VoiceFace person={person} size={FACE_SIZE[look]} />
            {look !== "photos" && (
              <span className={styles.name}>
                <EmojiText text={person.me ? "You" : firstWord(person.displayName) || "Someone"} />
              </span>
            )}
            {look === "full" && person.muted && (
              <span role="img" aria-label="Muted">
                <MicOffIcon size={14} />
              </span>
            )}
          </li>
        ))}
      </ul>
    </section>
  );
}
