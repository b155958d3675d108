import { prefersLessMotion } from "./lessMotion";

type Entrance = "rise" | "grow" | "nod" | "pop";

/** More arrivals than this are a burst, which stands still: each entrance is work, and unrest. */
export const CALM_COUNT = 3;

/** What comes or moves overshoots a little. */
export const SPRING = "cubic-bezier(0.2, 0.9, 0.3, 1.15)";

/** All run beside the page's own work, and leave nothing on their element. */
const ENTRANCES: Record<Entrance, [PropertyIndexedKeyframes, KeyframeAnimationOptions]> = {
  /** A row. */
  rise: [
    { opacity: [0, 1], translate: ["0 8px", "0 0"] },
    { duration: 160, easing: "cubic-bezier(0.2, 0.8, 0.2, 1)" },
  ],
  /** A reaction. */
  grow: [
    { opacity: [0, 1], scale: [0.6, 1] },
    { duration: 240, easing: SPRING },
  ],
  /** A count that was another before. */
  nod: [{ translate: ["0 0", "0 3px", "0 0"] }, { duration: 240, easing: "ease-in-out" }],
  /** A badge, like the dot of a changed status. It may come to where a pointer has hidden it. */
  pop: [{ scale: [0.4, 1] }, { duration: 400, easing: SPRING }],
};

/** Where something else lies over the page, nobody would see it. */
export function enter(element: Element | null | undefined, entrance: Entrance): void {
  if (!element || element.closest("[inert]") || prefersLessMotion()) return;
  element.animate(...ENTRANCES[entrance]);
}

/** For an element that makes an entrance when it comes by itself, but not as a part of something. */
export const entering = (entrance: Entrance) => ({ "data-entrance": entrance });

export function enterMarked(added: HTMLElement[]): void {
  const marked = added.filter(({ dataset }) => dataset.entrance);
  if (marked.length > CALM_COUNT) return;
  for (const element of marked) enter(element, element.dataset.entrance as Entrance);
}
