/*
 * Shows picked names as chips that can be removed, and keeps the keyboard focus among them after a
 * removal. The names belong to the caller, who has to shorten them within onRemove for the focus
 * to land rightly.
 */
import { useRef } from "react";
import { flushSync } from "react-dom";
import { RemovableChip } from "../../../../foundation/controls/Chips";
import { giveRoom } from "../../../../foundation/giveRoom";
import look from "./look.module.css";
import styles from "./Picked.module.css";

interface Props {
  title: string;
  /** The same may be there several times. */
  names: readonly string[];
  /**
   * Of two equal names, only the place tells which one is meant.
   */
  onRemove: (name: string, place: number) => void;
}

/** Stands over the list that it was picked from, which makes room for more once the pointer rests. */
export function Picked({ title, names, onRemove }: Props) {
  const list = useRef<HTMLUListElement>(null);

  function remove(name: string, place: number): void {
    // Renders at once, so the buttons looked up next no longer include the removed one.
    flushSync(() => onRemove(name, place));
    const chips = list.current?.querySelectorAll("button") ?? [];
    // Of three chips, removing place 2 leaves two and focuses place 1. After the only chip the
    // index is -1, and nothing is focused.
    chips[Math.min(place, chips.length - 1)]?.focus();
  }

  return (
    <div className={look.room}>
      <div ref={giveRoom}>
        {names.length > 0 && (
          <section aria-label={title} className={styles.picked}>
            <h3>{title}</h3>
            <ul ref={list} className={styles.chips}>
              {[...names.entries()].map(([place, name]) => (
                <li key={place}>
                  <RemovableChip label={`Remove ${name}`} onRemove={() => remove(name, place)}>
                    <span>{name}</span>
                  </RemovableChip>
                </li>
              ))}
            </ul>
          </section>
        )}
      </div>
    </div>
  );
}
