/*
 * Lists who is speaking right now, by picture and name, and draws nothing when nobody is. The
 * others come from the call store, and the user's own record from the session.
 */
import { useShallow } from "zustand/react/shallow";
import type { User } from "../../../../bridge/records/User";
import { session } from "../../../foundation/answers/session";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import type { CallState } from "../../basics/records";
import { isMuted, isSpeaking } from "../../basics/rules";
import { useCalls } from "../../basics/store";
import { useNameOf } from "./names";
import styles from "./TalkingNow.module.css";

const SHOWN_MAX = 4;

function talkers(calls: CallState): User[] {
  const me = session()?.user;
  // Oneself goes first, and so isn't cut off by the limit. Without a session or a call, that part
  // is simply empty.
  const people = [...(me ? [me] : []), ...(calls.current?.chat.people ?? [])];
  // Filters before it cuts, so silent people take no place.
  return people
    .filter(({ id }) => isSpeaking(calls, id) && !isMuted(calls, id))
    .slice(0, SHOWN_MAX);
}

function Talker({ person: { id, displayName, avatarVersion } }: { person: User }) {
  const name = useNameOf(id);
  return (
    <li>
      <Avatar id={id} name={displayName} avatarVersion={avatarVersion} size={26} />
      <span>
        <EmojiText text={name} />
      </span>
    </li>
  );
}

/** Whom one hears, while their pictures are out of sight. */
export function TalkingNow() {
  // The selector builds a new array each time; useShallow compares the entries, so that an
  // unchanged list causes no new drawing.
  const people = useCalls(useShallow(talkers));
  return people.length > 0 ? (
    <ul aria-label="Talking now" className={styles.talking}>
      {people.map((person) => (
        <Talker key={person.id} person={person} />
      ))}
    </ul>
  ) : null;
}
