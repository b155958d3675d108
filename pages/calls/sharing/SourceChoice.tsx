/*
 * Draws one source as a card around a radio button, with its thumbnail or, without one, a monitor
 * icon. The parent holds the pick: a change of the radio calls `onPick`, and a double click
 * anywhere on the card calls `onShare`.
 */
import card from "../../foundation/controls/choiceCard.module.css";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { MonitorIcon } from "../../foundation/icons/calls";
import styles from "./SourceChoice.module.css";
import type { Choice } from "./sources";

interface Props extends Choice {
  /** Of all the choices together. */
  name: string;
  /**
   * The parent must update this after `onPick`, or the radio falls back to its former state.
   */
  checked: boolean;
  /**
   * Comes before `onShare` in a double click on a card not yet picked, since the browser sends the
   * clicks first.
   */
  onPick: () => void;
  onShare: () => void;
}

/** A screen or a window, by its picture. */
export function SourceChoice({ source, label, name, checked, onPick, onShare }: Props) {
  const { thumbnail, icon } = source;
  return (
    <label className={`${card.card} ${styles.choice}`} title={label} onDoubleClick={onShare}>
      <input type="radio" name={name} checked={checked} onChange={onPick} />
      <span className={styles.picture}>
        {thumbnail ? <img src={thumbnail} alt="" draggable={false} /> : <MonitorIcon size={32} />}
      </span>
      <span className={styles.line}>
        {icon && <img src={icon} alt="" draggable={false} />}
        <span className={styles.label}>
          <EmojiText text={label} />
        </span>
      </span>
    </label>
  );
}
