// The call that rings for me.
import type { Call } from "../../../bridge/records/Call";
import type { User } from "../../../bridge/records/User";
import { isMe, perSession } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import { TIMER_MAX_MS } from "../../foundation/time/timerMax";
import { preloadRoom } from "./loadRoom";
import { clearRinging, notifyMissed, notifyRinging } from "./notifications";
import type { CallChat, IncomingCallInfo } from "./records";
import { startRing, stopRing } from "./ringSounds";
import { useCalls } from "./store";

const memory = perSession((ended) => {
  const ring = {
    timer: undefined as ReturnType<typeof setTimeout> | undefined,
    /** The deadlines of the rings that I have answered or declined here, by their calls. */
    dismissed: new Map<string, string | null>(),
    /**
     * Those that rang until their time was over, or until another rang. Whether I have missed them,
     * the server says later.
     */
    unheard: new Map<string, IncomingCallInfo>(),
  };
  ended.addEventListener("abort", () => clearTimeout(ring.timer));
  return ring;
});

const deadlineOf = ({ members }: Call) =>
  members.find(({ userId }) => isMe(userId))?.ringingUntil ?? null;

export function clearIncoming(): void {
  const { incoming } = useCalls.getState();
  if (!incoming) return;
  clearTimeout(memory().timer);
  stopRing("ringtone");
  clearRinging(incoming.call.id);
  useCalls.setState({ incoming: null });
}

/**
 * Until the server has taken note, the call goes on ringing for me in its record. That is not heard
 * here, unless I am rung anew.
 */
export function dismissRing(call: Call): void {
  memory().dismissed.set(call.id, deadlineOf(call));
  if (useCalls.getState().incoming?.call.id === call.id) clearIncoming();
}

export const ringAgain = ({ id }: Call) => memory().dismissed.delete(id);

export const isDismissed = (call: Call) => memory().dismissed.get(call.id) === deadlineOf(call);

/** It stops ringing without my doing. */
function letGo(): void {
  const { incoming } = useCalls.getState();
  if (incoming) memory().unheard.set(incoming.call.id, incoming);
  clearIncoming();
}

function ringUntil(call: Call): void {
  const deadline = deadlineOf(call);
  if (!deadline) return;
  clearTimeout(memory().timer);
  // A clock that is weeks behind must not silence the call.
  memory().timer = setTimeout(letGo, Math.min(Date.parse(deadline) - Date.now(), TIMER_MAX_MS));
}

/** The call rings for me, or goes on doing so. */
export function ringFor(call: Call, chat: CallChat, told: User | null): void {
  const { incoming } = useCalls.getState();
  if (incoming?.call.id === call.id) {
    useCalls.setState({ incoming: { ...incoming, call } });
  } else {
    // Of two that ring, the newer is heard.
    if (incoming && incoming.call.createdAt > call.createdAt) return;
    const caller = told ?? chat.people.find(({ id }) => id === call.callerId) ?? chat.people[0];
    if (!caller) return;
    letGo();
    const info = { call, caller, chat };
    memory().unheard.delete(call.id);
    useCalls.setState({ incoming: info });
    startRing("ringtone");
    nimbro.window.attention();
    notifyRinging(info);
    requestIdleCallback(preloadRoom);
  }
  ringUntil(call);
}

/** The call does not ring for me, or no longer. Says whether it did. */
export function endRinging(call: Call): boolean {
  const { incoming } = useCalls.getState();
  const { unheard } = memory();
  const rang = incoming?.call.id === call.id ? incoming : unheard.get(call.id);
  if (!rang) return false;
  if (rang === incoming) clearIncoming();
  if (call.status === "missed") notifyMissed(rang);
  if (call.status !== "ringing") unheard.delete(call.id);
  return true;
}
