import type { Nimbro } from "../../bridge/contract";
import { sharedSubscription } from "./sharedSubscription";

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
export const nimbro: PageBridge = {
  ...window.nimbro,
  // The bridge copies each event for every one of its listeners, and a dozen features listen.
  onEvent: sharedSubscription(window.nimbro.onEvent),
};
