import { perSession } from "../../../foundation/answers/session";

/** By chat, the messages that I was notified of since I last read it. */
export const unseen = perSession(() => new Map<string, number>());
