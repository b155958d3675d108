// A closing plays on a still copy, so that no screen has to wait for it. React never learns of the
// copy, and the element that was React's is only read.

export const LEAVING = "nim-leaving";

/** Longer than every closing in `motion.css`. */
const LEAVING_MS = 220;

const PLAYERS = "audio, video, source, iframe, webview";

/** An element forgets how far it was scrolled as it leaves the page. */
const scrollPlaces = new WeakMap<Element, ScrollToOptions>();

export function noteScrollPlace({ target }: Event): void {
  if (!(target instanceof Element)) return;
  scrollPlaces.set(target, { top: target.scrollTop, left: target.scrollLeft, behavior: "instant" });
}

const withAllInside = (element: Element) => [element, ...element.querySelectorAll("*")];

/** A copy must not answer to the ids of the page, uncheck its radio buttons, or load and play. */
function disarm(copy: Element): void {
  copy.removeAttribute("id");
  copy.removeAttribute("name");
  if (!copy.matches(PLAYERS)) return;
  for (const attribute of ["src", "srcdoc", "autoplay"]) copy.removeAttribute(attribute);
  if (copy instanceof HTMLMediaElement) copy.muted = true;
}

/** What shows but is not in the markup, and so is not copied with it. */
function match(copy: Element | undefined, original: Element): void {
  const place = scrollPlaces.get(original);
  if (place) copy?.scrollTo(place);
  if (copy instanceof HTMLSelectElement && original instanceof HTMLSelectElement) {
    copy.selectedIndex = original.selectedIndex;
  } else if (copy instanceof HTMLCanvasElement && original instanceof HTMLCanvasElement) {
    if (original.width * original.height > 0) copy.getContext("2d")?.drawImage(original, 0, 0);
  }
}

/** Plays the closing of an element that has just been taken from `parent`. */
export function leave(removed: HTMLElement, parent: Node, nextSibling: Node | null): void {
  if (!parent.isConnected) return;
  const copy = removed.cloneNode(true) as HTMLElement;
  const copies = withAllInside(copy);
  copies.forEach(disarm);
  copy.classList.add(LEAVING);
  copy.setAttribute("aria-hidden", "true");
  copy.inert = true;
  parent.insertBefore(copy, nextSibling?.parentNode === parent ? nextSibling : null);

  // In the flow of the page it would push its neighbours around, unless it folds.
  const staysPut = ["absolute", "fixed"].includes(getComputedStyle(copy).position);
  if (!staysPut && !copy.matches(".folding")) {
    copy.remove();
    return;
  }
  setTimeout(() => copy.remove(), LEAVING_MS);
  for (const [index, original] of withAllInside(removed).entries()) match(copies[index], original);
}
