/*
 * Draws a game's badge from the short name and colour that gameOf finds for its word.
 */
import { PartyBadge } from "../access/PartyBadge";
import { gameOf } from "./gameOf";

interface Props {
  /** As the server calls it. */
  game: string;
  size?: number;
}

export function GameBadge({ game, size }: Props) {
  const { short, color } = gameOf(game);
  return <PartyBadge size={size} color={color} text={short} />;
}
