import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { counted } from "../../../foundation/text/counted";
import { useConstellation } from "../../basics/here";
import { StarIcon } from "../../basics/icons";
import { StepTitle } from "../../view/welcome/StepTitle";
import styles from "./AllSet.module.css";
import type { Outcome } from "./outcome";

const LISTED_MAX = 12;

interface Props {
  outcome: Outcome;
  isPreview?: boolean;
  onDone: () => void;
}

/** What the answers have brought. */
export function AllSet({ outcome: { words, nebulas, more }, isPreview, onDone }: Props) {
  const name = useConstellation((detail) => detail.name);
  return (
    <div className={styles.set}>
      <p className={styles.kicker}>All set</p>
      <StepTitle text={`Your ${name}`} />
      {words.length > 0 && (
        <div className={styles.words}>
          <p>From your answers:</p>
          <ul>
            {words.map((word) => (
              <li key={word}>
                <EmojiText text={word} />
              </li>
            ))}
          </ul>
        </div>
      )}
      <ul className={styles.nebulas}>
        {nebulas.slice(0, LISTED_MAX).map(({ id, name }) => (
          <li key={id}>
            <StarIcon size={12} />
            <span>
              <EmojiText text={name} />
            </span>
          </li>
        ))}
      </ul>
      <p className={styles.count}>
        {counted(nebulas.length, "nebula")}
        {more > 0 && ` · ${more} more you can open any time`}
      </p>
      <Button onClick={onDone}>
        {isPreview ? "Close preview" : <EmojiText text={`Open ${name}`} />}
      </Button>
    </div>
  );
}
