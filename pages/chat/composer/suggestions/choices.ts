// A list that offers to finish what is being typed. The keys work it from inside the box.
import { createStore } from "zustand";

export const CHOICES_MAX = 8;

interface ChoicesState<Choice> {
  /** Empty while the list is closed. */
  choices: readonly Choice[];
  highlighted: number;
}

export type Choices<Choice> = ReturnType<typeof createChoices<Choice>>;

export const hasChoices = ({ choices }: ChoicesState<unknown>) => choices.length > 0;

let listsSoFar = 0;

export function createChoices<Choice>(owner: { take(choice: Choice): void; close(): void }) {
  const store = createStore<ChoicesState<Choice>>(() => ({ choices: [], highlighted: 0 }));
  const highlight = (highlighted: number) => store.setState({ highlighted });

  return {
    ...owner,
    store,
    highlight,
    elementId: `composer-choices-${++listsSoFar}`,
    isOpen: () => hasChoices(store.getState()),

    /** The highlight stays where it is, as far as the new list reaches. */
    offer(choices: readonly Choice[]): void {
      const old = store.getState();
      if (choices.length === 0 && !hasChoices(old)) return;
      const highlighted = Math.max(0, Math.min(old.highlighted, choices.length - 1));
      store.setState({ choices: choices.slice(0, CHOICES_MAX), highlighted });
    },

    step(by: 1 | -1): void {
      const { choices, highlighted } = store.getState();
      highlight((highlighted + by + choices.length) % choices.length);
    },

    takeHighlighted(): void {
      const { choices, highlighted } = store.getState();
      const choice = choices[highlighted];
      if (choice) owner.take(choice);
    },
  };
}
