import type { Nimbro } from "../../bridge/contract";

/** What the bridge of the web build knows of the browser around the page. */
export interface WebCapabilities {
  /** The server's origin. */
  apiUrl: string;
  apple: boolean;
  touch: boolean;
}

export type PageBridge = Nimbro & { readonly web?: WebCapabilities };

declare global {
  interface Window {
    nimbro: PageBridge;
  }
}

/** The page's only way to the host. */
export const nimbro = window.nimbro;
