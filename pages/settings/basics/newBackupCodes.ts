import { sessionStore } from "../../foundation/session";

interface State {
  /** Nobody gets to see them again, so they show whatever is open. Null once they are put away. */
  codes: readonly string[] | null;
}

/** Backup codes that the server has just made. */
export const useNewBackupCodes = sessionStore<State>(() => ({ codes: null }));
