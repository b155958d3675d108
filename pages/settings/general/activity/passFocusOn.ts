/** For a button that goes with its game: the keyboard goes on from what stays around it. */
export const passFocusOn = (button: HTMLElement) =>
  button.closest<HTMLElement>("[tabindex]")?.focus({ preventScroll: true });
