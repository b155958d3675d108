import { askFor } from "../operation";
import type { PauseInfo, UpdateRequiredInfo } from "../records/AppStatus";

/** The two ways in which the server can refuse the whole app. */
export const appStatus = {
  updateRequired: askFor<[], UpdateRequiredInfo | null>(null),
  paused: askFor<[], PauseInfo | null>(null),
  /** Asks the server now, and answers the pause that remains. */
  checkPaused: askFor<[], PauseInfo | null>(null),
};
