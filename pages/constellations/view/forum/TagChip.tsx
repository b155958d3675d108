import type { ForumTag } from "../../../../bridge/records/constellations/Forum";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { lookOf } from "../../basics/forum/tags";
import styles from "./TagChip.module.css";

interface Props {
  tag: Pick<ForumTag, "name" | "color">;
  /** Of one to pick: whether it is picked, and so has its colours. */
  on?: boolean;
  /** Not for this person to pick. */
  locked?: boolean;
  onClick?: () => void;
}

/** A tag of a forum: a mark on a signal, or a button that puts it there. */
export function TagChip({ tag, on = true, locked, onClick }: Props) {
  const text = <EmojiText text={locked ? `🔒 ${tag.name}` : tag.name} />;
  const look = { className: styles.tag, style: on ? lookOf(tag) : undefined };
  if (!onClick) return <span {...look}>{text}</span>;
  return (
    <button type="button" aria-pressed={on} disabled={locked} onClick={onClick} {...look}>
      {text}
    </button>
  );
}
