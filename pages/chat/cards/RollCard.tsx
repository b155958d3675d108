import type { BodyProps } from "../messages/row/BodyText";

/** A roll of dice that the server has made. */
export function RollCard({ message: { roll } }: BodyProps) {
  return roll && <p>{roll.total}</p>;
}
