// The message to show once its chat does, or at once where that is open. The chat is that of a nebula, or
// of a thread in it.
import { useEffect, useState } from "react";
import { sessionStore } from "../../foundation/answers/session";

interface Jump {
  /** Of the nebula or the thread. */
  placeId: string;
  messageId: string;
}

const useJump = sessionStore(() => ({ jump: null as Jump | null }));

export const requestJump = (placeId: string, messageId: string) =>
  useJump.setState({ jump: { placeId, messageId } });

function takeJump(placeId: string): string | null {
  const { jump } = useJump.getState();
  if (jump?.placeId !== placeId) return null;
  useJump.setState({ jump: null });
  return jump.messageId;
}

export const useAwaitsJump = (placeId: string) => useJump(({ jump }) => jump?.placeId === placeId);

/** For that chat alone, and only for as long as it is open. */
export function useJumpIn(placeId: string) {
  const [request, setRequest] = useState<{ messageId: string; nonce: number }>();
  const isAsked = useAwaitsJump(placeId);
  useEffect(() => {
    const messageId = isAsked && takeJump(placeId);
    if (messageId) setRequest((last) => ({ messageId, nonce: (last?.nonce ?? 0) + 1 }));
  }, [isAsked, placeId]);
  return request;
}
