import { useShallow } from "zustand/react/shallow";
import { useRowState } from "../../conversation/chat";
import { useMeId, useName } from "../../messages/picks";

/** As the texts of a game call somebody; "someone" is whoever takes the open seat. */
export function usePlayerName(id: string | null): string {
  const name = useName(id ?? "");
  const isMe = useMeId() === id;
  if (!id) return "someone";
  return isMe ? "You" : name;
}

/** Mine first. */
export const useMemberIds = () =>
  useRowState(useShallow(({ me, members }) => [me.id, ...members.map(({ id }) => id)]));
