import { SPRING } from "./entrances";

const SLIDE = "slide";

export const slidesOf = (element: HTMLElement): Animation[] =>
  element.getAnimations().filter(({ id }) => id === SLIDE);

/** Lets elements that have moved slide to where they stand now. `startOf` puts each back to where it was. */
export function slide(
  elements: readonly HTMLElement[],
  startOf: (element: HTMLElement) => Keyframe | null | undefined,
  duration: number,
): void {
  for (const running of elements.flatMap(slidesOf)) running.cancel();
  // All are measured before any moves, so that the page is laid out once.
  const starts = elements.map(startOf);
  for (const [index, element] of elements.entries()) {
    const start = starts[index];
    if (start) element.animate([start, {}], { id: SLIDE, duration, easing: SPRING });
  }
}
