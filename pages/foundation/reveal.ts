/** As a `ref`: scrolls its element into view, by no more than it takes. */
export function reveal(element: Element | null): void {
  element?.scrollIntoView({ block: "nearest" });
}
