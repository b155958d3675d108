/*
 * Makes `document.createElement("webview")` answer a dressed-up iframe. Setting its source asks
 * the host for a view, and the address that comes back is the key under which the frame is kept.
 * The host's events arrive with that address, are dispatched on the matching frame, and decide
 * whether scripts may run in it.
 */
import type { Surroundings } from "./services";

type Around = Pick<ReturnType<Surroundings>, "openView" | "runInView" | "watchViews">;

/**
 * Electron's <webview>, which Chromium lacks: a frame with those of its calls and events that pages use.
 * Each view begins at an empty page, where the host gets hold of it.
 */
export function webviewTag(around: () => Around): void {
  // Kept from before the replacement below, which would otherwise call itself.
  const createElement: (name: string, options?: ElementCreationOptions) => HTMLElement =
    document.createElement.bind(document);
  const views = new Map<string, { frame: HTMLIFrameElement; isReady: boolean }>();

  function hear(address: string, name: string, details: object): void {
    const view = views.get(address);
    if (!view) return;
    // Other events leave the flag as it was.
    if (name === "dom-ready" || name === "destroyed") view.isReady = name === "dom-ready";
    view.frame.dispatchEvent(Object.assign(new Event(name), details));
  }

  function createView(): HTMLElement {
    const frame = createElement("iframe") as HTMLIFrameElement;
    const setAttribute = frame.setAttribute.bind(frame);
    let address: string | null = null;
    frame.allow = "autoplay; encrypted-media; fullscreen; picture-in-picture";
    frame.style.border = "0";

    async function open(src: string): Promise<void> {
      // The other attributes may follow this one.
      await null;
      const partition = frame.getAttribute("partition") ?? "";
      // Listening starts before the first view is asked for. The bridge holds a single listener,
      // so subscribing again replaces it and doubles nothing.
      if (views.size === 0) around().watchViews(hear);
      address = await around().openView({ src, partition });
      if (!address) return;
      views.set(address, { frame, isReady: false });
      // The frame is in the map before it loads anything, so `hear` can find it. This is the
      // element's original method, since both public ways to set the source lead back to `open`.
      setAttribute("src", address);
    }

    Object.defineProperty(frame, "src", { set: open });
    return Object.assign(frame, {
      setAttribute: (name: string, value: string) =>
        name === "src" ? void open(value) : setAttribute(name, value),

      executeJavaScript(script: string): Promise<unknown> {
        if (!address || !views.get(address)?.isReady) {
          throw new Error(
            "The WebView must be attached to the DOM and the dom-ready event emitted before this method can be called.",
          );
        }
        return around().runInView(address, script);
      },
    });
  }

  Object.assign(document, {
    createElement: (name: string, options?: ElementCreationOptions) =>
      name === "webview" ? createView() : createElement(name, options),
  });
}
