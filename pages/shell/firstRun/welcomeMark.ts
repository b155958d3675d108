// Whether a new person is still to be welcomed on this computer.
import { readMark, writeMark } from "../../foundation/storage";

const keyOf = (userId: string) => `nimbro.welcomeFlow.${userId}`;

/** For somebody who has just registered here. */
export const startWelcomeFlow = (userId: string) => writeMark(keyOf(userId), "waiting");

export const welcomeFlowPending = (userId: string) => readMark(keyOf(userId)) === "waiting";

export const finishWelcomeFlow = (userId: string) => writeMark(keyOf(userId), "done");
