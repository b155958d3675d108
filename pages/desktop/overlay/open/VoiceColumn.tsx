import type { OverlayPerson, OverlayVoice } from "../../../../bridge/records/Overlay";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import words from "../../../foundation/look/nameAndLine.module.css";
import { HeadsetIcon } from "../icons";
import { isTalking, VoiceFace } from "../VoiceFace";
import { CallButtons } from "./CallButtons";
import styles from "./VoiceColumn.module.css";

const KIND = { nebula: "Voice nebula", group: "Group call", dm: "Call" };

function standing(person: OverlayPerson, connected: boolean): string {
  if (person.muted) return "Muted";
  if (isTalking(person)) return "Talking";
  return connected ? "In call" : "Ringing…";
}

interface Props {
  voice: OverlayVoice | null;
  game: string | null;
}

export function VoiceColumn({ voice, game }: Props) {
  if (!voice) {
    return (
      <section className={styles.nobody} aria-label="Voice">
        <HeadsetIcon size={32} />
        <p>You're not in a call. Calls you join show here while you play.</p>
      </section>
    );
  }
  return (
    <section className={styles.column} aria-label="Voice">
      <header>
        <h2>
          <EmojiText text={voice.title} />
        </h2>
        <p>{KIND[voice.kind]}</p>
      </header>
      <ul>
        {voice.people.map((person) => (
          <li key={person.id}>
            <VoiceFace person={person} size={40} />
            <div className={words.words}>
              <p className={words.name}>
                <bdi>
                  <EmojiText text={person.displayName} />
                </bdi>
                {person.me && " (you)"}
              </p>
              <p className={words.line}>{standing(person, voice.connected)}</p>
            </div>
          </li>
        ))}
      </ul>
      {voice.sharing && <p className={styles.sharing}>You're sharing your screen.</p>}
      <CallButtons voice={voice} game={game} />
    </section>
  );
}
