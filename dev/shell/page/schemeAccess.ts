import type { Wishes } from "./services";

/**
 * Chromium refuses `fetch` and cross-origin pictures of a scheme that it does not know, before
 * anybody can answer. Their bytes come over the window's line instead.
 */
export function schemeAccess(schemes: string[], ask: Wishes["fetchFromScheme"]): void {
  const isHosts = (url: string) => schemes.some((scheme) => url.startsWith(`${scheme}:`));

  const { fetch } = window;
  window.fetch = async (input, init) => {
    if (!isHosts(input instanceof Request ? input.url : String(input))) return fetch(input, init);
    const { url, method, headers, signal } = new Request(input, init);
    const answer = await ask({ url, method, headers: Object.fromEntries(headers) }).catch(() => {
      throw new TypeError("Failed to fetch");
    });
    signal.throwIfAborted();
    return new Response(answer.body, { status: answer.status, headers: answer.headers });
  };

  const picture = HTMLImageElement.prototype;
  const { decode } = picture;
  const { set: setSource } = Object.getOwnPropertyDescriptor(picture, "src") ?? {};
  const loading = new WeakMap<HTMLImageElement, Promise<void>>();

  Object.defineProperty(picture, "src", {
    set(this: HTMLImageElement, url: unknown) {
      loading.delete(this);
      if (this.crossOrigin === null || !isHosts(String(url))) {
        setSource?.call(this, url);
        return;
      }
      // The empty body of a failure is no picture, so the element reports its error as usual.
      const load: Promise<void> = window
        .fetch(String(url))
        .then((response) => response.blob())
        .catch(() => new Blob())
        .then((blob) => {
          if (loading.get(this) === load) setSource?.call(this, URL.createObjectURL(blob));
        });
      loading.set(this, load);
    },
  });

  picture.decode = function () {
    return loading.get(this)?.then(() => decode.call(this)) ?? decode.call(this);
  };
}
