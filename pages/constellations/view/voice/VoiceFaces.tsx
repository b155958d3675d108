import type { NebulaVoiceState } from "../../../../bridge/records/constellations/Voice";
import type { User } from "../../../../bridge/records/User";
import { useCalls } from "../../../calls/basics/store";
import { SpeakingRing } from "../../../calls/tiles/SpeakingRing";
import { isMe } from "../../../foundation/answers/session";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { Tag } from "../../../foundation/controls/Badge";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { MicOffIcon } from "../../../foundation/icons/calls";
import { firstName } from "../../../people/basics/names";
import { LiveButton } from "../preview/LiveButton";
import styles from "./VoiceFaces.module.css";

/** More are drawn as one line, for those who are not with them. */
const VOICE_LIST_MAX = 4;
const STACKED_FACES = 3;

const Face = ({ person: { id, displayName, avatarVersion } }: { person: User }) => (
  <Avatar
    id={id}
    name={displayName}
    avatarVersion={avatarVersion}
    size={22}
    mine={isMe(id)}
    className={styles.face}
  />
);

interface Props {
  voice: NebulaVoiceState;
  /** The members among those who are in it. */
  people: readonly User[];
}

/** Who is in the voice of a nebula. */
export function VoiceFaces({ voice, people }: Props) {
  const { nebulaId, muted, sharing } = voice;
  const isMine = useCalls(({ current }) => current?.chat.nebula?.nebulaId === nebulaId);
  if (people.length === 0) return null;
  if (people.length > VOICE_LIST_MAX && !isMine) return <Stack voice={voice} people={people} />;
  return (
    <ul className={styles.people}>
      {people.map((person) => (
        <li key={person.id} className={styles.person}>
          <span className={styles.ring}>
            <Face person={person} />
            {isMine && <SpeakingRing id={person.id} />}
          </span>
          <span className={styles.name}>
            <EmojiText text={firstName(person)} />
            {isMe(person.id) && " (you)"}
          </span>
          {muted.includes(person.id) && (
            <span role="img" aria-label="Muted by a moderator" title="Muted by a moderator">
              <MicOffIcon size={14} />
            </span>
          )}
          {sharing.includes(person.id) && <LiveButton nebulaId={nebulaId} sharer={person} />}
        </li>
      ))}
    </ul>
  );
}

function Stack({ voice: { nebulaId, sharing }, people }: Props) {
  const sharer = people.find(({ id }) => sharing.includes(id));
  const first = people.slice(0, STACKED_FACES);
  const rest = people.length - first.length;
  return (
    <p className={styles.stack}>
      <span className={styles.faces} aria-hidden="true">
        {first.map((person) => (
          <Face key={person.id} person={person} />
        ))}
        <Tag tone="neutral">{`+${rest}`}</Tag>
      </span>
      <span className={styles.name}>
        <EmojiText text={`${first.map(firstName).join(", ")} and ${rest} more`} />
      </span>
      {sharer && <LiveButton nebulaId={nebulaId} sharer={sharer} />}
    </p>
  );
}
