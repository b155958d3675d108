import { proxy } from "../proxy";
import type { ProxyMethod } from "../records/ProxyRequest";

/** Connected apps. */
export const apps = {
  /** Any call below "/account/connected-apps", "/account/game-links" or "/developer/apps". */
  request: proxy<Exclude<ProxyMethod, "PUT">>(),
};
