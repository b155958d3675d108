/*
 * Shows a voice channel on Discord: a heading, the people in it and a link that opens it there.
 * With nobody in it the heading says only that it is paired, and the people are left out. Faces
 * and names are cut separately, to four and to two, so somebody may have a face here without being
 * named.
 */
import type { DiscordVoiceRoom } from "../../../../bridge/records/constellations/Voice";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { bridgeAvatarUrl } from "../../../foundation/mediaAddresses";
import { BridgeIcon } from "./BridgeIcon";
import styles from "./DiscordVoice.module.css";

const FACES_MAX = 4;
const NAMES_MAX = 2;

/** "Ann and Bo"; of more, "Ann, Bo and 3 more". */
function namesLine(names: readonly string[]): string {
  // No names give an empty text, and one gives that name alone, since there is nothing to join.
  if (names.length <= NAMES_MAX) return names.join(" and ");
  // Six names with two of them told: "Ann, Bo and 4 more", as 6 − 2 = 4.
  return `${names.slice(0, NAMES_MAX).join(", ")} and ${names.length - NAMES_MAX} more`;
}

/**
 * Trimmed first, or a space in front would make the first piece empty. "ann reed" gives "ann", and
 * a blank name gives an empty text.
 */
const firstWord = (name: string) => name.trim().split(/\s/, 1)[0] ?? "";

/** Who is in the voice channel on Discord that a voice nebula is paired with. */
export function DiscordVoice({ discord }: { discord: DiscordVoiceRoom }) {
  const { channelName, url, people } = discord;
  const isLively = people.length > 0;
  const names = namesLine(people.map(({ name }) => name));
  return (
    <fieldset className={styles.room} aria-label={`Discord #${channelName}`}>
      <p className={styles.head}>
        <BridgeIcon />
        <span>
          <EmojiText
            text={`${isLively ? "On Discord" : "Paired with Discord"} · #${channelName}`}
          />
        </span>
      </p>
      {isLively && (
        <p className={styles.people}>
          <span className={styles.faces}>
            {[...people.slice(0, FACES_MAX).entries()].map(([place, { name, avatar }]) => (
              <Avatar
                key={place}
                id={name}
                name={firstWord(name)}
                newPhoto={avatar ? bridgeAvatarUrl(avatar) : undefined}
                size={20}
              />
            ))}
          </span>
          <span title={names}>
            <EmojiText text={names} />
          </span>
        </p>
      )}
      <a
        href={url}
        target="_blank"
        rel="noopener noreferrer"
        title="Opens Discord. Who's here in Nimbro shows there too."
        className={styles.open}
        draggable={false}
      >
        Open in Discord
      </a>
    </fieldset>
  );
}
