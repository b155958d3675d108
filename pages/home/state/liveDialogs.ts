import { sessionStore } from "../../foundation/session";

export const useLiveDialogs = sessionStore(() => ({ goingLive: false, managingLive: false }));
