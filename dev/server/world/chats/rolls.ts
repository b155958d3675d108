import type { Message } from "../../../../bridge/records/Message";
import type { Person } from "../people";
import type { World } from "../world";
import type { Chat } from "./chat";
import { post } from "./sending";

interface Throw {
  /** What the die shows. */
  shows: number;
  bonus: number;
  label?: string;
}

/** One die with twenty sides, and what is added to it. */
export function rollDice(world: World, me: Person, chat: Chat, thrown: Throw): Message {
  const { shows, bonus, label = null } = thrown;
  const total = shows + bonus;
  const expression = `1d20 + ${bonus}`;
  const breakdown = `${shows} + ${bonus} = ${total}`;
  const die = { kept: true, crit: shows === 20, fumble: shows === 1 };
  return post(world, me, chat, {
    body: `🎲 ${label ?? expression}: ${breakdown}`,
    roll: { expression, label, total, breakdown, dice: [die] },
  });
}
