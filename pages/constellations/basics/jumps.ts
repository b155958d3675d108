// The message to show once its nebula does.
import { perSession } from "../../foundation/answers/session";

interface Jump {
  nebulaId: string;
  messageId: string;
}

const pending = perSession(() => ({ jump: null as Jump | null }));

export function requestJump(nebulaId: string, messageId: string): void {
  pending().jump = { nebulaId, messageId };
}

export function takeJump(nebulaId: string): string | null {
  const { jump } = pending();
  if (jump?.nebulaId !== nebulaId) return null;
  pending().jump = null;
  return jump.messageId;
}
