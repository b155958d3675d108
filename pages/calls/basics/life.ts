// Runs for as long as the main screen shows.
import { useConversations } from "../../chat/basics/conversations";
import { TIMER_MAX_MS } from "../../foundation/time/timerMax";
import { type Friends, useFriends } from "../../people/basics/friends";
import { hangUp } from "./leaving";
import { startOverlayLink } from "./overlay";
import { clearIncoming } from "./ringing";
import { startCallSounds } from "./sounds";
import { type CallScreen, countTick, steps, useCalls } from "./store";
import { onChatsChange, syncActive } from "./updates";

/** Nobody tells when somebody has been rung for long enough. */
function startRingClock(): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;

  function wait(): void {
    clearTimeout(timer);
    const now = Date.now();
    const left = [...useCalls.getState().active.values()]
      .flatMap(({ members }) => members)
      .filter(({ state }) => state === "ringing")
      .map(({ ringingUntil }) => Date.parse(ringingUntil ?? "") - now)
      .filter((ms) => ms > 0);
    if (left.length === 0) return;
    timer = setTimeout(
      () => {
        countTick();
        wait();
      },
      Math.min(...left, TIMER_MAX_MS),
    );
  }

  const stop = useCalls.subscribe((now, before) => {
    if (now.active !== before.active) wait();
  });
  return () => {
    stop();
    clearTimeout(timer);
  };
}

/** The first chats say which calls are mine to hear of. */
function startFollowingChats(): () => void {
  let asked = false;
  return useConversations.subscribe(({ byId }, before) => {
    if (byId === before.byId) return;
    onChatsChange();
    if (asked || byId.size === 0) return;
    asked = true;
    void syncActive();
  });
}

/** Whoever blocks somebody, here or elsewhere, is through with their call. The first load is no news. */
function startHeedingBlocks(): () => void {
  return useFriends.subscribe((now, before) => {
    const { chat } = useCalls.getState().current ?? {};
    const hasBlocked = ({ lists }: Friends) =>
      lists?.blocked.some(({ id }) => id === chat?.people[0]?.id);
    if (chat?.kind === "dm" && hasBlocked(now) && hasBlocked(before) === false) void hangUp();
  });
}

export function startCalls(screen: CallScreen): () => void {
  steps().screen = screen;
  const ends = [
    startCallSounds(),
    startRingClock(),
    startFollowingChats(),
    startHeedingBlocks(),
    startOverlayLink(),
  ];
  return () => {
    clearIncoming();
    void hangUp();
    for (const end of ends) end();
  };
}
