import { sessionStore } from "../../foundation/answers/session";

/** What somebody changes about two-step sign-in, in a dialog of a few steps. */
export type TwoStepFlow = "on" | "phone" | "off" | "remove-phone" | "backup";

interface State {
  flow: TwoStepFlow | null;
  /**
   * Backup codes that the server has just made. Nobody gets to see them again, so they show even if
   * the dialog that asked for them has closed.
   */
  codes: readonly string[] | null;
}

export const useTwoStepFlow = sessionStore<State>(() => ({ flow: null, codes: null }));
