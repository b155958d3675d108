import { useEmojiPlace } from "../../foundation/emoji/custom/place";
import { usableSets, useEmojiSets } from "../../foundation/emoji/custom/sets";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { customEmojiUrl } from "../../foundation/mediaAddresses";
import { LAZY } from "../attachments/pictures";
import styles from "./StickerTray.module.css";

/** Those of my constellations that may be used in this chat. */
export function SharedStickers({ onPick }: { onPick: (stickerId: string) => void }) {
  const sets = usableSets(useEmojiSets(), useEmojiPlace());
  return sets
    .filter(({ stickers }) => stickers.length > 0)
    .map(({ constellation: { id, name }, stickers }) => (
      <section key={id} aria-label={name}>
        <h3 className={styles.heading}>
          <EmojiText text={name} />
        </h3>
        <div className={styles.grid}>
          {stickers.map((sticker) => (
            <button
              key={sticker.id}
              type="button"
              className={styles.sticker}
              aria-label={`Send sticker: ${sticker.name}`}
              title={sticker.name}
              onClick={() => onPick(sticker.id)}
            >
              <img {...LAZY} src={customEmojiUrl(sticker.id)} alt="" />
            </button>
          ))}
        </div>
      </section>
    ));
}
