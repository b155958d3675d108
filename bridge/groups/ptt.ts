import { askFor, tell } from "../operation";

/** "permission": macOS does not let the app watch the keyboard yet. */
export type PttStart = "ok" | "unavailable" | "permission";

/** Push-to-talk while another program has the keyboard. Presses come as the event "ptt". */
export const ptt = {
  /**
   * `binding` is "key:" and a key's code, or "mouse:3" to "mouse:5". Where macOS doesn't allow it yet,
   * it asks the person, unless this is done `quietly`.
   */
  start: askFor<[binding: string, quietly?: boolean], PttStart>("unavailable"),
  stop: tell<[]>(),
};
