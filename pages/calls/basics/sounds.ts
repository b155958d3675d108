// What a call sounds like when it begins and ends, and when people come and go.
import type { SoundEvent } from "../../../bridge/sounds";
import { isMe } from "../../foundation/answers/session";
import { playSound } from "../../foundation/sounds/playback";
import type { CurrentCall } from "./records";
import { isInCall } from "./rules";
import { useCalls } from "./store";

/** The call as it was when it was last looked at. */
interface Heard {
  callId: string;
  /** Somebody else has been in it with me. */
  live: boolean;
  others: readonly string[];
}

/** Gives the sounds of a change, and what to compare the next one with. */
export function hear(
  last: Heard | null,
  current: CurrentCall | null,
): [SoundEvent[], Heard | null] {
  const { call } = current ?? {};
  const isSame = !last || last.callId === call?.id;
  const ended: SoundEvent[] = !isSame && last.live ? ["callEnded"] : [];
  if (!call) return [ended, null];

  const before = isSame ? last : null;
  const others = call.members
    .filter(({ userId, state }) => state === "joined" && !isMe(userId))
    .map(({ userId }) => userId);
  const now = { callId: call.id, live: before?.live ?? false, others };
  if (!before?.live) {
    const live = isInCall(current) && others.length > 0;
    // A voice nebula is entered, not answered.
    const isEntered = !before && current?.chat.kind === "nebula";
    return [[...ended, ...(live || isEntered ? ["callConnected" as const] : [])], { ...now, live }];
  }
  if (current?.chat.kind !== "group") return [ended, now];
  const sounds: SoundEvent[] = [];
  if (others.some((id) => !before.others.includes(id))) sounds.push("memberJoined");
  if (before.others.some((id) => !others.includes(id))) sounds.push("memberLeft");
  return [sounds, now];
}

export function startCallSounds(): () => void {
  let last: Heard | null = null;
  return useCalls.subscribe(({ current }, { current: before }) => {
    if (current === before) return;
    const [sounds, heard] = hear(last, current);
    last = heard;
    for (const sound of sounds) playSound(sound);
  });
}
