/**
 * As in Electron, no frame opens a window: the host is asked, and does what it likes. `binding` is
 * the global by which a frame can ask.
 */
export function noWindows(binding: string): void {
  const ask: (url: string) => void = Reflect.get(window, binding);
  Reflect.deleteProperty(window, binding);

  window.open = (url = "") => {
    ask(new URL(url || "about:blank", location.href).href);
    return null;
  };

  function followLink(event: MouseEvent): void {
    const link = event.composedPath().find((node) => node instanceof HTMLAnchorElement);
    if (!link?.href || link.hasAttribute("download") || event.defaultPrevented) return;
    const { button, ctrlKey, metaKey, shiftKey } = event;
    const wantsWindow = link.target === "_blank" || button === 1 || ctrlKey || metaKey || shiftKey;
    if (!wantsWindow || button > 1) return;
    event.preventDefault();
    ask(link.href);
  }
  addEventListener("click", followLink);
  addEventListener("auxclick", followLink);
}
