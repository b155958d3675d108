// For a button that goes with what it is pressed for: the keyboard goes on from beside it.
import type { KeyboardEvent, MouseEvent } from "react";

/** To the next item of the list or table, else to the one before. */
export function passFocusOn(button: HTMLElement): void {
  const item = button.closest("li, tr");
  const others = [item?.nextElementSibling, item?.previousElementSibling];
  const next = others
    .map((other) => other?.querySelector<HTMLElement>("button:not(:disabled, [aria-hidden])"))
    .find((other) => other);
  next?.focus();
}

/** To what stays around it, while a request is out: a second Enter must not do the same to the next. */
export const passFocusUp = (button: HTMLElement) =>
  button.parentElement?.closest<HTMLElement>("[tabindex]")?.focus({ preventScroll: true });

/** The same for a list to choose from, which takes the focus back as it closes. */
export const passFocusUpFrom = (list: HTMLElement) => setTimeout(() => passFocusUp(list));

/** To what the screen is about. */
function passFocusToMain(): void {
  const main = document.querySelector<HTMLElement>(":is(main, [data-autofocus]):not([inert] *)");
  if (main?.hasAttribute("tabindex") === false) {
    // Not for good, or each press in it would take the focus.
    main.tabIndex = -1;
    main.addEventListener("blur", () => main.removeAttribute("tabindex"), { once: true });
  }
  main?.focus({ preventScroll: true });
}

/**
 * For a button that goes with what it ends, such as a call, and often with all around it. A press by the pointer
 * may have left the focus elsewhere: there it stays.
 */
export const goesWith = (end: () => unknown) => ({
  onClick({ currentTarget }: MouseEvent<HTMLElement>): void {
    const hasFocus = () => currentTarget.matches(":focus");
    if (hasFocus()) passFocusUp(currentTarget);
    if (hasFocus()) passFocusToMain();
    end();
  },
});

/**
 * For a button that takes its own item out of the list at once. The next one comes to its place: neither the
 * second half of a double click nor Enter, held down, takes that as well.
 */
export const takesOut = (remove: () => void) => ({
  onKeyDown: (event: KeyboardEvent) => event.repeat && event.preventDefault(),
  onClick({ currentTarget, detail }: MouseEvent<HTMLElement>): void {
    if (detail > 1) return;
    passFocusUp(currentTarget);
    passFocusOn(currentTarget);
    remove();
  },
});
