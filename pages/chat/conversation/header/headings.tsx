// Who a chat is with: face, names and status line.
import type { ReactNode } from "react";
import type { User } from "../../../../bridge/records/User";
import { FaceButton } from "../../../foundation/avatars/FaceButton";
import { GroupAvatar } from "../../../foundation/avatars/GroupAvatar";
import { onMobile, presenceHeader, seenSince } from "../../../foundation/avatars/presence";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { BirthdayMark } from "../../../people/basics/BirthdayMark";
import { GlowMark } from "../../../people/basics/GlowMark";
import { useOnlineCount, usePresenceOf } from "../../../people/basics/presence";
import { useSocial } from "../../../people/basics/social";
import { chatTitle, memberCountLabel } from "../../basics/titles";
import { useChatState } from "../chat";
import styles from "./header.module.css";

const FACE_SIZE = 44;

interface PressableProps {
  className?: string;
  label?: string;
  onPress: (() => void) | undefined;
  children: ReactNode;
}

/** A button where the screen has something to open, and plain where it has not. */
function Pressable({ className, label, onPress, children }: PressableProps) {
  if (!onPress) return <span className={className}>{children}</span>;
  return (
    <button type="button" className={className} onClick={() => onPress()}>
      {/* A label on the button itself would have to contain the initials. */}
      {label ? (
        <span role="img" aria-label={label} className={className}>
          {children}
        </span>
      ) : (
        children
      )}
    </button>
  );
}

export function PersonHeading({ partner }: { partner: User }) {
  const { id, displayName, username } = partner;
  const onViewProfile = useChatState((state) => state.onViewProfile);
  const glow = useSocial(({ glows }) => glows[id]);
  const hasBirthday = useSocial(({ birthdays }) => birthdays.includes(id));
  const presence = usePresenceOf(id);
  const now = useMinuteClock((clock) => clock.now);
  const status = useChatState(({ messages }) =>
    presenceHeader(seenSince(presence, messages, id), now),
  );
  return (
    <>
      <div className={styles.face}>
        <FaceButton
          person={partner}
          onOpen={onViewProfile}
          size={FACE_SIZE}
          status={presence?.status}
          mobile={onMobile(presence)}
          ring="var(--paper)"
        />
      </div>
      <div className={styles.words}>
        <div className={styles.names}>
          <h1 className={styles.title}>
            <EmojiText text={displayName} />
          </h1>
          <span className={styles.username}>
            <span>@{username}</span>
          </span>
          {glow && <GlowMark glow={glow} name={displayName} spelledOut />}
          {hasBirthday && <BirthdayMark name={displayName} />}
        </div>
        {status && (
          <p className={styles.status}>
            <EmojiText text={status} />
          </p>
        )}
      </div>
    </>
  );
}

export function GroupHeading() {
  const me = useChatState((state) => state.me);
  const conversation = useChatState((state) => state.conversation);
  const onGroupSettings = useChatState((state) => state.onGroupSettings);
  const { members, memberCount } = conversation;
  const online = useOnlineCount(members);
  return (
    <>
      <Pressable className={styles.face} label="Group settings" onPress={onGroupSettings}>
        <GroupAvatar members={members} me={me} group={conversation} size={FACE_SIZE} />
      </Pressable>
      <div className={styles.words}>
        <div className={styles.names}>
          <h1 className={styles.title}>
            <EmojiText text={chatTitle(conversation)} />
          </h1>
        </div>
        <Pressable className={styles.status} onPress={onGroupSettings}>
          {memberCountLabel(memberCount)}
          {online > 0 && ` · ${online} online`}
        </Pressable>
      </div>
    </>
  );
}
