// Screens only mark their markup: with "menu", "dialog-backdrop", "dialog", "message" and "folding",
// and with `entering`. This file watches those come and go; `motion.css` and `entrances.ts` have the
// movements.
import { enterMarked } from "./entrances";
import { LEAVING, leave, noteScrollPlace } from "./leaving";
import { messages } from "./rising";

const ANIMATED = ".menu, .dialog-backdrop, .folding";

/** A menu whose middle lies lower in the window than this grows upward. */
const LOW = 0.6;

/** Tells a menu which corner to grow from. */
export function placeOrigin(menu: HTMLElement): void {
  const { left, top, width, height } = menu.getBoundingClientRect();
  if (width === 0) return;
  const up = top + height / 2 > innerHeight * LOW;
  const side = left + width / 2 > innerWidth / 2 ? "right" : "left";
  menu.style.setProperty("--nim-menu-origin", `${up ? "bottom" : "top"} ${side}`);
  menu.style.setProperty("--nim-menu-dy", up ? "6px" : "-6px");
}

const originals = (nodes: NodeList) =>
  [...nodes].filter(
    (node): node is HTMLElement => node instanceof HTMLElement && !node.classList.contains(LEAVING),
  );

function onChanges(batch: MutationRecord[]): void {
  messages(batch);
  enterMarked(batch.flatMap(({ addedNodes }) => originals(addedNodes)));
  for (const { addedNodes, removedNodes, target, nextSibling } of batch) {
    for (const added of originals(addedNodes)) {
      const menus = added.matches(".menu") ? [added] : added.querySelectorAll<HTMLElement>(".menu");
      for (const menu of menus) placeOrigin(menu);
    }
    for (const removed of originals(removedNodes)) {
      // One that is still in the page has only been moved.
      if (removed.matches(ANIMATED) && !removed.isConnected) leave(removed, target, nextSibling);
    }
  }
}

export function startMotion(): () => void {
  if (typeof MutationObserver === "undefined") return () => {};
  const observer = new MutationObserver(onChanges);
  observer.observe(document.body, { childList: true, subtree: true });
  document.addEventListener("scrollend", noteScrollPlace, true);
  return () => {
    observer.disconnect();
    document.removeEventListener("scrollend", noteScrollPlace, true);
  };
}
