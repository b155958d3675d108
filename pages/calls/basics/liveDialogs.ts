import { sessionStore } from "../../foundation/answers/session";

export const useLiveDialogs = sessionStore(() => ({ goingLive: false, managingLive: false }));
