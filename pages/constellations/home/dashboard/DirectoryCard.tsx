import type { DirectoryEntry } from "../../../../bridge/records/constellations/Joining";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { typeName } from "../../basics/choices";
import { themeOf } from "../../basics/colors";
import { BannerStars } from "../art/BannerStars";
import { Chip, Chips } from "./Chips";
import styles from "./DirectoryCard.module.css";
import { JoinButton } from "./JoinButton";
import { Subject } from "./Subject";
import { countsText, friendsText } from "./texts";

interface Props {
  entry: DirectoryEntry;
  onTag: (tag: string) => void;
}

export function DirectoryCard({ entry, onTag }: Props) {
  const { id, name, color, description, type, tags } = entry;
  const kind = typeName(type);
  return (
    <article className={styles.card}>
      <div className={styles.banner} style={{ background: themeOf(color).banner }}>
        <BannerStars id={id} color={color} />
        {kind && <span className={styles.kind}>{kind}</span>}
      </div>
      <Subject constellation={entry} line={countsText(entry)} />
      {description && (
        <p className={styles.description}>
          <EmojiText text={description} />
        </p>
      )}
      {tags.length > 0 && (
        <Chips label={`Tags of ${name}`}>
          {tags.map((tag) => (
            <Chip key={tag} onClick={() => onTag(tag)}>
              <EmojiText text={`#${tag}`} />
            </Chip>
          ))}
        </Chips>
      )}
      <div className={styles.foot}>
        <p>
          <EmojiText text={friendsText(entry)} />
        </p>
        <JoinButton entry={entry} asked="Asked to join" />
      </div>
    </article>
  );
}
