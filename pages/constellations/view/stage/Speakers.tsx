import type { Stage, StageSpeaker } from "../../../../bridge/records/constellations/Stage";
import { Ring } from "../../../calls/tiles/SpeakingRing";
import { Tag } from "../../../foundation/controls/Badge";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { MicOffIcon } from "../../../foundation/icons/calls";
import { useConstellation } from "../../basics/here";
import { type OnStage, useOnStage } from "../../basics/stage/onStage";
import styles from "./Speakers.module.css";
import { StageFace, useName } from "./StageFace";
import { roleName, stageLine } from "./texts";

export function Speakers({ stage }: { stage: Stage }) {
  const { nebulaId, speakers } = stage;
  if (speakers.length === 0) return <p className={styles.nobody}>Nobody’s speaking right now.</p>;
  return (
    <ul className={styles.speakers} aria-label={stageLine(stage)}>
      {speakers.map((speaker) => (
        <Speaker key={speaker.userId} nebulaId={nebulaId} {...speaker} />
      ))}
    </ul>
  );
}

/** Who is heard is known only to those who are there. */
function Speaker({ nebulaId, userId, host, invited }: StageSpeaker & { nebulaId: string }) {
  const name = useName(userId);
  const role = useConstellation((detail) => roleName(detail, userId));
  const isIn = (list: "speaking" | "muted") => (on: OnStage | null) =>
    on?.nebulaId === nebulaId && on[list].includes(userId);
  const isMuted = useOnStage(isIn("muted"));
  const isTalking = useOnStage(isIn("speaking")) && !isMuted;
  return (
    <li className={styles.speaker}>
      <StageFace id={userId} size={80}>
        <Ring speaking={isTalking} heard />
        {isMuted && (
          <span role="img" aria-label="Muted" className={styles.muted}>
            <MicOffIcon size={14} />
          </span>
        )}
      </StageFace>
      <strong className={styles.name}>
        <EmojiText text={name} />
      </strong>
      <span className={styles.role}>
        <EmojiText text={invited ? "Invited speaker" : role} />
      </span>
      {host && <Tag>Host</Tag>}
    </li>
  );
}
