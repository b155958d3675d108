import { useEffect, useState } from "react";
import { useConversations } from "../chat/basics/conversations";

/** True from the first idle moment after the chats have come: the time to load what is wanted next. */
export function useSettled(): boolean {
  const chatsLoaded = useConversations((state) => state.chatsLoaded);
  const [settled, setSettled] = useState(false);
  useEffect(() => {
    if (!chatsLoaded) return;
    const request = requestIdleCallback(() => setSettled(true));
    return () => cancelIdleCallback(request);
  }, [chatsLoaded]);
  return settled;
}
