/** The name that a message has on its way: sent again under the same one, it arrives only once. */
export const newClientId = (): string =>
  globalThis.crypto?.randomUUID?.() ??
  `c${Date.now().toString(36)}${Math.random().toString(36).slice(2, 12)}`;
