/*
 * Keeps the handlers for the host's own URL schemes and puts requests to them. The order is
 * strict: privileged schemes are registered in one call before the app is ready, and handlers are
 * added only after that, one for each scheme. A request then finds its handler by the scheme of
 * its address.
 */
import { app } from "./app";
import { offer } from "./offer";

type Handler = Parameters<Electron.Protocol["handle"]>[1];

export const schemes = { privileged: null as Electron.CustomScheme[] | null };

const handlers = new Map<string, Handler>();

export const protocol = offer<Electron.Protocol>()({
  registerSchemesAsPrivileged(privileged) {
    if (app.isReady()) throw new Error("Schemes have to be registered before the app is ready");
    // Electron forgets the first call without a word.
    if (schemes.privileged) throw new Error("Schemes have to be registered in one call");
    schemes.privileged = privileged;
  },

  handle(scheme, handler) {
    if (!app.isReady()) throw new Error("Session can only be received when app is ready");
    if (handlers.has(scheme)) throw new Error(`Failed to register protocol: ${scheme}`);
    handlers.set(scheme, handler);
  },
});

export interface SchemeRequest {
  url: string;
  method: string;
  headers: Record<string, string>;
}

export interface SchemeAnswer {
  status: number;
  headers: [name: string, value: string][];
  body: Uint8Array<ArrayBuffer>;
}

export const handledSchemes = (): string[] => [...handlers.keys()];

/** The host's answer, read to its end: Chromium takes no stream from outside. */
export async function askScheme({ url, ...init }: SchemeRequest): Promise<SchemeAnswer> {
  // Takes what stands before the first colon, without changing its case, so it has to be spelled
  // as in the call of handle.
  const handler = handlers.get(url.slice(0, url.indexOf(":")));
  if (!handler) throw new Error(`No handler for ${url}`);
  const response = await handler(new Request(url, init));
  const body = new Uint8Array(await response.arrayBuffer());
  // As pairs rather than an object, several set-cookie headers all survive.
  return { status: response.status, headers: [...response.headers], body };
}
