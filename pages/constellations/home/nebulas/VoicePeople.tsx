import { useShallow } from "zustand/react/shallow";
import type { User } from "../../../../bridge/records/User";
import { isMe } from "../../../foundation/answers/session";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { Tag } from "../../../foundation/controls/Badge";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { firstName } from "../../../people/basics/names";
import { useDetail, useVoiceIn } from "../../basics/details";
import { listedIn } from "../../basics/nebulas/chatRules";
import styles from "./VoicePeople.module.css";

const NOBODY: User[] = [];

interface Props {
  constellationId: string;
  nebulaId: string;
}

/** The members who talk in a nebula. */
export function VoicePeople({ constellationId, nebulaId }: Props) {
  const voice = useVoiceIn(constellationId, nebulaId);
  const people = useDetail(
    constellationId,
    useShallow((detail) => (voice ? listedIn(detail, voice) : NOBODY)),
  );
  if (!voice || !people?.length) return null;
  return (
    <ul className={styles.people}>
      {people.map((person) => (
        <li key={person.id} className={styles.person}>
          <Avatar
            id={person.id}
            name={person.displayName}
            avatarVersion={person.avatarVersion}
            size={22}
            mine={isMe(person.id)}
          />
          <span className={styles.name}>
            <EmojiText text={firstName(person)} />
            {isMe(person.id) && " (you)"}
          </span>
          {voice.sharing.includes(person.id) && <Tag>LIVE</Tag>}
        </li>
      ))}
    </ul>
  );
}
