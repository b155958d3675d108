import { isTextLike } from "./checks";

/**
 * A push-to-talk binding, as pages store it and the host accepts it: a key by its physical code,
 * or the mouse's wheel (3), back (4) or forward (5) button.
 */
export const isPttKey = (value: unknown): value is string =>
  isTextLike(value, /^(?:key:[A-Za-z0-9]{1,24}|mouse:[345])$/);
