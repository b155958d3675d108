/*
 * Lists the friends with the most messages and, if there is one, the favorite group. Each entry in
 * topFriends carries just an id and a count, so the name and picture are looked up in people.
 */
import type { YearInGlow } from "../../../bridge/records/YearInGlow";
import { Avatar } from "../../foundation/avatars/Avatar";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { counted, enters, grouped } from "./parts";
import styles from "./slides.module.css";

/**
 * The grouped number is only the written form; the plain count still decides between "message" and
 * "messages".
 */
const messagesText = (count: number) => counted(count, "message", grouped(count));

/** The friends one wrote with most, the first of them large. */
export function ClosestFriends({ topFriends, topGroup, people }: YearInGlow) {
  return (
    <>
      <ol className={styles.friends}>
        {topFriends.map(({ userId, messages }, rank) => {
          // Someone missing from people is left out, but ranks are places in topFriends: for a, b,
          // c without a, b keeps rank 1 and size 52.
          const person = people.find(({ id }) => id === userId);
          if (!person) return null;
          const { displayName, avatarVersion } = person;
          const size = rank === 0 ? 72 : 52;
          return (
            <li key={userId} style={enters(rank)}>
              <Avatar id={userId} name={displayName} avatarVersion={avatarVersion} size={size} />
              <div>
                <strong>
                  <EmojiText text={displayName} />
                </strong>
                <p>{messagesText(messages)}</p>
              </div>
            </li>
          );
        })}
      </ol>
      {topGroup && (
        <p>
          Favorite group:{" "}
          <strong>
            <EmojiText text={topGroup.name} />
          </strong>{" "}
          ({messagesText(topGroup.messages)})
        </p>
      )}
    </>
  );
}
