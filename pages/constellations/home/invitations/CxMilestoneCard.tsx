import type { Message } from "../../../../bridge/records/Message";

/** A constellation has reached something. */
export function CxMilestoneCard({ message }: { message: Message }) {
  void message;
  return null;
}
