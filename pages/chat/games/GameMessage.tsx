import type { BodyProps } from "../messages/row/BodyText";

/** A small game, played inside its message. */
export function GameMessage({ message: { game } }: BodyProps) {
  return game && <p>{game.kind}</p>;
}
