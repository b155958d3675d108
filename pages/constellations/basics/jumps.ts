// The message to show once its nebula does, or at once where that is open.
import { useEffect, useState } from "react";
import { sessionStore } from "../../foundation/answers/session";

interface Jump {
  nebulaId: string;
  messageId: string;
}

const useJump = sessionStore(() => ({ jump: null as Jump | null }));

export const requestJump = (nebulaId: string, messageId: string) =>
  useJump.setState({ jump: { nebulaId, messageId } });

function takeJump(nebulaId: string): string | null {
  const { jump } = useJump.getState();
  if (jump?.nebulaId !== nebulaId) return null;
  useJump.setState({ jump: null });
  return jump.messageId;
}

/** For the chat of that nebula alone, and only for as long as it is open. */
export function useJumpIn(nebulaId: string) {
  const [request, setRequest] = useState<{ messageId: string; nonce: number }>();
  const isAsked = useJump(({ jump }) => jump?.nebulaId === nebulaId);
  useEffect(() => {
    const messageId = isAsked && takeJump(nebulaId);
    if (messageId) setRequest((last) => ({ messageId, nonce: (last?.nonce ?? 0) + 1 }));
  }, [isAsked, nebulaId]);
  return request;
}
