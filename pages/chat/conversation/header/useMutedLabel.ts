import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { isMuted, mutedLabel } from "../../basics/mute";
import { useChatState } from "../chat";

/** Until when the chat is muted, in words; null while it is not. */
export function useMutedLabel(): string | null {
  const mutedUntil = useChatState(({ conversation }) => conversation.mutedUntil);
  return useMinuteClock(({ now }) =>
    mutedUntil && isMuted({ mutedUntil }, now) ? mutedLabel(mutedUntil, now) : null,
  );
}
