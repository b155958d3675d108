import type { Call } from "../Call";
import type { User } from "../User";

/** A call began to ring, changed or ended. */
export type CallEvent = { type: "call:updated"; call: Call; caller: User | null };
