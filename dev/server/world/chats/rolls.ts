import { randomInt } from "node:crypto";
import type { Message } from "../../../../bridge/records/Message";
import type { Person } from "../people";
import type { World } from "../world";
import type { Chat } from "./chat";
import { post } from "./sending";

interface Throw {
  sides?: number;
  bonus?: number;
  label?: string;
  /** What the die shows. Without it, chance decides. */
  shows?: number;
}

/** One die and what is added to it. */
export function rollDice(world: World, me: Person, chat: Chat, thrown: Throw = {}): Message {
  const { sides = 20, bonus = 0, label = null, shows = randomInt(sides) + 1 } = thrown;
  const total = shows + bonus;
  const expression = `1d${sides}${bonus ? ` + ${bonus}` : ""}`;
  const breakdown = `${bonus ? `${shows} + ${bonus}` : shows} = ${total}`;
  const isD20 = sides === 20;
  const die = { kept: true, crit: isD20 && shows === 20, fumble: isD20 && shows === 1 };
  return post(world, me, chat, {
    body: `🎲 ${label ?? expression}: ${breakdown}`,
    roll: { expression, label, total, breakdown, dice: [die] },
  });
}
