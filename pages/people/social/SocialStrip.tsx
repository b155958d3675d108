/*
 * Renders one strip of friends from three lists in the social store, in a fixed order: live
 * broadcasts, friends free to hang, then birthdays. The lists carry user ids that are looked up in
 * the friends map, and an id without a match gives no row. The joined rows go through useCalmRows,
 * which decides when arrivals and departures reach the screen. Presses go back to the parent as
 * user ids.
 */
import { useShallow } from "zustand/react/shallow";
import { isMe } from "../../foundation/answers/session";
import { useMinuteClock } from "../../foundation/time/minuteClock";
import { useFriends } from "../basics/friends";
import { minutesToHang, useSocial } from "../basics/social";
import styles from "./SocialStrip.module.css";
import { BirthdayRow, HangRow, LiveRow } from "./stripRows";
import { useCalmRows } from "./useCalmRows";

interface Props {
  onMessage: (userId: string) => void;
  onCall: (userId: string) => void;
  /** Opens a friend's broadcast. */
  onWatch: (userId: string) => void;
  /** Whose broadcast is open. */
  watchedId?: string;
}

/** The friends who are live, free to hang or have their birthday. */
export function SocialStrip({ onMessage, onCall, onWatch, watchedId }: Props) {
  const people = useFriends(({ friendsById }) => friendsById);
  const { broadcasts, hanging, birthdays } = useSocial();
  // Holds one number per entry of hanging, in the same order. useShallow compares the items, so a
  // tick that changes no number causes no render.
  const minutes = useMinuteClock(
    useShallow(({ now }) => hanging.map(({ until }) => minutesToHang(until, now))),
  );

  const live = broadcasts.flatMap((broadcast) => {
    const person = people.get(broadcast.userId);
    if (!person || isMe(person.id)) return [];
    return (
      <LiveRow
        key={`live ${person.id}`}
        person={person}
        broadcast={broadcast}
        isOpen={person.id === watchedId}
        onPress={() => onWatch(person.id)}
      />
    );
  });
  const free = hanging.flatMap(({ userId }, place) => {
    const person = people.get(userId);
    const left = minutes[place];
    // Zero counts as over, so the row is dropped even while its entry is still in the store.
    if (!person || !left) return [];
    return (
      <HangRow
        key={`hang ${userId}`}
        person={person}
        minutes={left}
        onMessage={() => onMessage(userId)}
        onCall={() => onCall(userId)}
      />
    );
  });
  const celebrating = birthdays.flatMap((userId) => {
    const person = people.get(userId);
    if (!person) return [];
    return <BirthdayRow key={userId} person={person} onPress={() => onMessage(userId)} />;
  });

  // One friend can be in several lists. The prefixes "live" and "hang" keep the keys apart, by
  // which useCalmRows matches old rows to new ones.
  const { rows, moves } = useCalmRows([...live, ...free, ...celebrating]);
  return (
    <fieldset aria-label="Friends right now" className={styles.strip}>
      {rows.map((row) => (
        <div key={row.key} className={moves ? "folding" : undefined}>
          {row}
        </div>
      ))}
    </fieldset>
  );
}
