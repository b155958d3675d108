import { useId } from "react";
import { Tag } from "../../../foundation/controls/Badge";
import styles from "./CardChoice.module.css";

interface Card<Value extends string> {
  value: Value;
  title: string;
  text: string;
  tag?: string;
  /** In small letters at its foot. */
  source?: string;
}

interface Props<Value extends string> {
  label: string;
  cards: readonly Card<Value>[];
  /** Null until it is known: then nothing can be chosen. */
  value: Value | null;
  onChange: (value: Value) => void;
}

/** One of a few that need some words. */
export function CardChoice<Value extends string>({ label, cards, value, onChange }: Props<Value>) {
  const group = useId();
  return (
    <div role="radiogroup" aria-label={label} className={styles.cards}>
      {cards.map((card) => (
        <label key={card.value} className={styles.card}>
          <input
            type="radio"
            name={group}
            disabled={value === null}
            checked={card.value === value}
            onChange={() => onChange(card.value)}
          />
          <span className={styles.title}>
            <strong>{card.title}</strong>
            {card.tag && <Tag>{card.tag}</Tag>}
          </span>
          <span>{card.text}</span>
          {card.source && <small>{card.source}</small>}
        </label>
      ))}
    </div>
  );
}
