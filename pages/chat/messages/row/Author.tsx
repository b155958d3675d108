import { useState } from "react";
import { useShallow } from "zustand/react/shallow";
import type { Bridged, Message } from "../../../../bridge/records/Message";
import { RoundPhoto } from "../../../foundation/avatars/Avatar";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { bridgeAvatarUrl } from "../../../foundation/mediaAddresses";
import { clockTime, fullTime } from "../../basics/times";
import { useRowState } from "../../conversation/chat";
import { useName } from "../picks";
import { authorOf } from "../rules";
import { SenderFace } from "../SenderFace";
import styles from "./Author.module.css";

const FACE_SIZE = 40;

interface Props {
  message: Message;
  mine: boolean;
  /** What the sender is called here, where that is not their whole name. */
  name?: string;
  faceSize?: number;
}

/** The face, the name and the time with which a group of messages begins. */
export function Author({ message, mine, name: shortName, faceSize = FACE_SIZE }: Props) {
  const { senderId, createdAt, bridged } = message;
  const fullName = useName(senderId);
  const name = authorOf(message, shortName ?? fullName);
  const role = useRowState(useShallow(({ roleOf }) => (bridged ? null : roleOf?.(senderId))));
  return (
    <div className={styles.author}>
      {bridged ? (
        <RelayedFace {...bridged} size={faceSize} />
      ) : (
        <SenderFace userId={senderId} mine={mine} size={faceSize} className={styles.face} />
      )}
      <b className={styles.name} data-mine={mine || undefined} style={{ color: role?.light }}>
        <EmojiText text={name} />
      </b>
      {bridged && <span className={styles.badge}>via Discord</span>}
      {role && (
        <span className={styles.role} style={{ background: role.badgeBg, color: role.badgeText }}>
          <EmojiText text={role.name} />
        </span>
      )}
      <time className={styles.time} dateTime={createdAt} title={fullTime(createdAt)}>
        {clockTime(createdAt)}
      </time>
    </div>
  );
}

function RelayedFace({ name, avatar, size }: Bridged & { size: number }) {
  const [failed, setFailed] = useState(false);
  return (
    <span className={styles.relayed} style={{ width: size, height: size }} aria-hidden="true">
      {avatar && !failed ? (
        <RoundPhoto address={bridgeAvatarUrl(avatar)} onError={() => setFailed(true)} />
      ) : (
        <span>
          <EmojiText text={[...name].slice(0, 2).join("").toUpperCase()} />
        </span>
      )}
    </span>
  );
}
