import type { BodyProps } from "../messages/row/BodyText";

/** A poll with its votes as they stand. */
export function PollCard({ message: { poll } }: BodyProps) {
  return poll && <p>{poll.question}</p>;
}
