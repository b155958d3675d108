import type { Message } from "../../../../bridge/records/Message";
import { throwDice } from "../dice";
import type { World } from "../world";

const COMMAND = /^\/r(?:oll)?\s+(?=\S)/i;

/** What a message becomes that asks for dice, as "/roll 2d6+3" does. */
export function rollIn(world: World, words: string): Pick<Message, "body" | "roll"> | null {
  if (!COMMAND.test(words)) return null;
  const { natural: _natural, ...roll } = throwDice(world, words.replace(COMMAND, ""));
  return { body: `🎲 ${roll.label ?? roll.expression}: ${roll.breakdown}`, roll };
}
