import { useState } from "react";
import type { Bridged, Message } from "../../../../bridge/records/Message";
import { Avatar, RoundPhoto } from "../../../foundation/avatars/Avatar";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { bridgeAvatarUrl } from "../../../foundation/mediaAddresses";
import { clockTime, fullTime } from "../../basics/times";
import type { NebulaChatAdapter } from "../../conversation/ChatViewProps";
import { useChat, useRowState } from "../../conversation/chat";
import { useFace, useName } from "../picks";
import styles from "./Author.module.css";

const FACE_SIZE = 40;

interface Props {
  message: Message;
  mine: boolean;
  nebula: NebulaChatAdapter | undefined;
}

/** The face, the name and the time with which a group of messages begins. */
export function Author({ message, mine, nebula }: Props) {
  const { senderId, createdAt, bridged, crosspost, deleted } = message;
  const senderName = useName(senderId);
  const name = (!deleted && crosspost?.constellationName) || bridged?.name || senderName;
  const role = bridged ? null : nebula?.roleOf(senderId);
  return (
    <div className={styles.author}>
      {bridged ? <RelayedFace {...bridged} /> : <Face userId={senderId} mine={mine} />}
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

function Face({ userId, mine }: { userId: string; mine: boolean }) {
  const { store, personOf } = useChat();
  const face = useFace(userId);
  const opens = useRowState(({ opensProfiles }) => !mine && opensProfiles && !!personOf(userId));
  if (!opens) return <Avatar {...face} size={FACE_SIZE} mine={mine} className={styles.face} />;

  function open(): void {
    const person = personOf(userId);
    if (person) store.getState().onViewProfile?.(person);
  }

  return (
    <button
      type="button"
      className={styles.face}
      title={`View ${face.name}'s profile`}
      onClick={open}
    >
      <Avatar {...face} size={FACE_SIZE} />
    </button>
  );
}

function RelayedFace({ name, avatar }: Bridged) {
  const [failed, setFailed] = useState(false);
  return (
    <span className={styles.relayed} aria-hidden="true">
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
