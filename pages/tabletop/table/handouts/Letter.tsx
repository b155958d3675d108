import type { Handout } from "../../../../bridge/records/tabletop/Handout";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { FormattedText } from "../../../foundation/text/FormattedText";
import { fileUrl } from "../../basics/client";
import styles from "./Letter.module.css";

const withEmoji = (text: string, key: string) => <EmojiText key={key} text={text} />;

/** A handout as one holds it in one's hands. */
export const Letter = ({ title, imageFileId, body }: Handout) => (
  <article className={`letter ${styles.letter}`}>
    <h2>
      <EmojiText text={title} />
    </h2>
    {imageFileId && <img src={fileUrl(imageFileId)} alt="" />}
    {body && (
      <div className={styles.text}>
        <FormattedText text={body} renderText={withEmoji} />
      </div>
    )}
  </article>
);
