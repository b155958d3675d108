// A partner whose line drops has some time to come back.
import { showToast } from "../../foundation/toast";
import { firstName } from "../../people/basics/names";
import { hangUp } from "./leaving";
import { isInCall } from "./rules";
import { changeCurrent, useCalls } from "./store";

const AWAY_LIMIT_MS = 30_000;

/** It runs on when the partner is back or the call is over, and does nothing then. */
let timer: ReturnType<typeof setTimeout> | undefined;

function giveUp(): void {
  const { current } = useCalls.getState();
  if (!current?.partnerAway) return;
  const [partner] = current.chat.people;
  void hangUp();
  if (partner) showToast(`The call ended because ${firstName(partner)}'s connection dropped.`);
}

/** Only a direct call ends with its partner. */
export function startAway(): void {
  const { current } = useCalls.getState();
  if (current?.chat.kind !== "dm" || !isInCall(current)) return;
  changeCurrent({ partnerAway: true });
  clearTimeout(timer);
  timer = setTimeout(giveUp, AWAY_LIMIT_MS);
}

/** The partner is back, or nobody can tell. */
export const endAway = () => changeCurrent({ partnerAway: false });
