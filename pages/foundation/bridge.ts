import type { Nimbro } from "../../bridge/contract";
import type { ApiResult } from "../../bridge/records/ApiResult";
import { sharedSubscription } from "./sharedSubscription";

/** What somebody lets an outside app have, beside their name and photo. */
export interface ConsentChoice {
  email: boolean;
  /** Those in which it may see their roles. */
  constellationIds: string[];
}

/** For an outside app that asks somebody to sign in with their account. `query` is its request. */
export interface ConsentOperations {
  request(query: string): Promise<ApiResult<unknown>>;
  approve(query: string, choice: ConsentChoice): Promise<ApiResult<unknown>>;
  deny(query: string): Promise<ApiResult<unknown>>;
}

/** Of the browser that shows the page. */
export interface BrowserNotifications {
  permission(): NotificationPermission | "unsupported";
  /** Asks the person. Answers what they have chosen. */
  ask(): Promise<NotificationPermission | "unsupported">;
  /** They also come while the tab is closed. */
  pushSupported: boolean;
}

/** What the bridge of the web build knows of the browser around the page. */
export interface WebCapabilities {
  /** The server's origin. */
  apiUrl: string;
  apple: boolean;
  touch: boolean;
  oauth?: ConsentOperations;
  notifications?: BrowserNotifications;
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
