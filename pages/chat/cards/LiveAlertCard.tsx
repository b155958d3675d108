import type { Message } from "../../../bridge/records/Message";

/** A stream that has begun, or a new video. */
export function LiveAlertCard({ message: { liveCard } }: { message: Message }) {
  return liveCard && <p>{liveCard.title}</p>;
}
