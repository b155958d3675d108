import { Tag } from "../../../../foundation/controls/Badge";
import { Button } from "../../../../foundation/controls/Button";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import styles from "./hidden.module.css";

interface Props {
  name: string;
  /** What it is beside its name. */
  tag?: string;
  action: string;
  /** For what shows more than one thing. */
  strong?: boolean;
  /** With its button, which may go with the row. */
  onPress: (button: HTMLElement) => void;
}

/** Something on the map that can be hidden, or shown. */
export const HiddenRow = ({ name, tag, action, strong = false, onPress }: Props) => (
  <li className={styles.row}>
    <span className={styles.name} title={name}>
      <EmojiText text={name} />
    </span>
    {tag && <Tag tone="neutral">{tag}</Tag>}
    <Button
      look={strong ? undefined : "quiet"}
      small
      aria-label={`${action}: ${name}`}
      onClick={({ currentTarget, detail }) => detail < 2 && onPress(currentTarget)}
    >
      {action}
    </Button>
  </li>
);
