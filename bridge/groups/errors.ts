import { tell } from "../operation";
import type { ErrorReport } from "../records/ErrorReport";

/** These two stand at the top of `nimbro`, in no group. */
export const errors = {
  /** The page has asked the user's switch already; the host scrubs, limits and sends. */
  reportError: tell<[report: ErrorReport]>(),
  /** Whether the host may report its own errors. */
  setErrorReports: tell<[on: boolean]>(),
};
