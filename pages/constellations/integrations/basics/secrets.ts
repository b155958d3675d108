// Keys and addresses that the server tells once. They lie here until they are copied, and nowhere else.
import { sessionStore } from "../../../foundation/answers/session";
import { useOpenSettings } from "../../basics/settings";

export const SHOWN_ONCE = "This is the only time Nimbro shows it.";

export interface Secret {
  title: string;
  what: string;
  secret: string;
}

/** One after the other. */
export const useSecrets = sessionStore(() => ({ waiting: [] as readonly Secret[] }));

/** Whoever has closed the settings meanwhile makes another. */
export function showOnce(constellationId: string, secret: Secret): void {
  if (useOpenSettings.getState().open?.constellationId !== constellationId) return;
  useSecrets.setState(({ waiting }) => ({ waiting: [...waiting, secret] }));
}

export const dropFirst = () =>
  useSecrets.setState(({ waiting }) => ({ waiting: waiting.slice(1) }));

export const forgetSecrets = () => useSecrets.setState({ waiting: [] });
