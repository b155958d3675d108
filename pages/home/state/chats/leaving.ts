import type { Conversation } from "../../../../bridge/records/Conversation";
import { sessionStore } from "../../../foundation/answers/session";

/** The group that I am asked whether to leave. */
export const useLeaving = sessionStore(() => ({ leaving: null as Conversation | null }));
