import { create } from "zustand";
import type { User } from "../../../../bridge/records/User";
import { nimbro } from "../../../foundation/bridge";

export const useMe = create<{ me: User | null }>(() => ({ me: null }));

export const isMe = (userId: string) => useMe.getState().me?.id === userId;

/** The host may not know it at the first try. */
export async function loadMe(): Promise<void> {
  if (useMe.getState().me) return;
  const me = await nimbro.auth.me();
  if (me) useMe.setState({ me });
}
