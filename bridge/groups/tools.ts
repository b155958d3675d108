import { ask } from "../operation";
import type { ProxyRequest } from "../records/ProxyRequest";

/** Account and chat tools. */
export const tools = {
  /** Two-step sign-in, quiet hours, connections; a chat's pins, scheduled messages, unread mark and clearing. */
  request: ask<ProxyRequest, unknown>(),
};
