const SHOWN_MS = 900;

/** A scrollbar shows only while its element scrolls, and for a moment after. */
export function startScrollbars(): () => void {
  const timers = new WeakMap<Element, number>();

  function onScroll({ target }: Event): void {
    const element = target instanceof Element ? target : document.documentElement;
    const hide = () => element.classList.remove("is-scrolling");
    element.classList.add("is-scrolling");
    window.clearTimeout(timers.get(element));
    timers.set(element, window.setTimeout(hide, SHOWN_MS));
  }

  document.addEventListener("scroll", onScroll, { capture: true, passive: true });
  return () => document.removeEventListener("scroll", onScroll, { capture: true });
}
