import type { Message } from "../../../../bridge/records/Message";

/** Somebody has joined the constellation. One can wave to them. */
export function CxJoinLine({ message }: { message: Message }) {
  void message;
  return null;
}
