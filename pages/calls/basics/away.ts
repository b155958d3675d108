// A partner whose line drops has some time to come back.
import { showToast } from "../../foundation/toast";
import { firstName } from "../../people/basics/names";
import { hangUp } from "./leaving";
import { isInCall } from "./rules";
import { changeCurrent, useCalls } from "./store";

const AWAY_LIMIT_MS = 30_000;

let timer: ReturnType<typeof setTimeout> | undefined;

/** Only a direct call ends with its partner. */
export function partnerLeft(): void {
  const { current } = useCalls.getState();
  if (current?.chat.kind !== "dm" || !isInCall(current)) return;
  changeCurrent({ partnerAway: true });
  clearTimeout(timer);
  timer = setTimeout(() => {
    const now = useCalls.getState().current;
    if (!now?.partnerAway || now.call?.id !== current.call?.id) return;
    const [partner] = now.chat.people;
    void hangUp();
    if (partner) showToast(`The call ended because ${firstName(partner)}'s connection dropped.`);
  }, AWAY_LIMIT_MS);
}

export function partnerIsBack(): void {
  clearTimeout(timer);
  changeCurrent({ partnerAway: false });
}
