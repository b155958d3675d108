import type { ReactNode } from "react";
import { useStore } from "zustand";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import { keepFocus } from "../../basics/keepFocus";
import styles from "./ChoiceList.module.css";
import { type Choices, hasChoices } from "./choices";

interface Props<Choice> {
  list: Choices<Choice>;
  heading: string;
  keyOf: (choice: Choice) => string;
  children: (choice: Choice) => ReactNode;
}

const optionId = (listId: string, index: number) => `${listId}-${index}`;

/** For the text field, which keeps the focus and tells a screen reader what is highlighted. */
export function useChoiceAttributes<Choice>({ store, elementId }: Choices<Choice>) {
  const highlighted = useStore(store, (state) => (hasChoices(state) ? state.highlighted : null));
  if (highlighted === null) return null;
  return { "aria-controls": elementId, "aria-activedescendant": optionId(elementId, highlighted) };
}

export function ChoiceList<Choice>({ list, heading, keyOf, children }: Props<Choice>) {
  const { choices, highlighted } = useStore(list.store);
  if (choices.length === 0) return null;

  return (
    <div
      id={list.elementId}
      role="listbox"
      aria-label={heading}
      tabIndex={-1}
      className={styles.list}
      onMouseDown={keepFocus}
    >
      <OnEscape onEscape={list.close} />
      <div className={styles.heading} aria-hidden="true">
        {heading}
      </div>
      {choices.map((choice, index) => (
        <button
          key={keyOf(choice)}
          id={optionId(list.elementId, index)}
          type="button"
          role="option"
          aria-selected={index === highlighted}
          tabIndex={-1}
          className={styles.choice}
          onPointerMove={() => index !== highlighted && list.highlight(index)}
          onClick={() => list.take(choice)}
        >
          {children(choice)}
        </button>
      ))}
    </div>
  );
}
