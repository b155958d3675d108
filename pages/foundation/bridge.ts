import type { Nimbro } from "../../bridge/contract";
import type { ApiResult } from "../../bridge/records/ApiResult";
import { sharedSubscription } from "./sharedSubscription";

/** For an outside app that asks somebody to sign in with their account. `query` is its request. */
export interface ConsentOperations {
  request(query: string): Promise<ApiResult<unknown>>;
  approve(
    query: string,
    shared: { email: boolean; constellationIds: string[] },
  ): Promise<ApiResult<unknown>>;
  deny(query: string): Promise<ApiResult<unknown>>;
}

/** What the bridge of the web build knows of the browser around the page. */
export interface WebCapabilities {
  /** The server's origin. */
  apiUrl: string;
  apple: boolean;
  touch: boolean;
  oauth?: ConsentOperations;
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
