import type { User } from "../../../bridge/records/User";
import { sessionStore } from "../../foundation/answers/session";

/** The friend who has just said that they are free to hang. */
export const useHangPing = sessionStore(() => ({ hangPing: null as User | null }));
