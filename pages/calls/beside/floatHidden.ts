// Whether I have put the float away, for as long as the call lasts.
import { sessionStore } from "../../foundation/answers/session";
import type { CurrentCall } from "../basics/records";

/** The call that shows no float. The next one shows its own. */
export const useFloatHidden = sessionStore<{ hiddenFor: string | null }>(() => ({
  hiddenFor: null,
}));

export const setFloatHidden = (hiddenFor: string | null) => useFloatHidden.setState({ hiddenFor });

/** A call that the server has not named yet goes by its chat. */
export const keyOf = ({ call, conversationId }: CurrentCall) => call?.id ?? conversationId;
