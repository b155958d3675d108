// What is looked at before a message shows in a nebula, or in a trail or signal there.
import type { Message } from "../../../../../bridge/records/Message";
import type { Person } from "../../people";
import type { World } from "../../world";
import type { Constellation, KeptNebula } from "../constellation";
import { isStaff } from "../rights";
import { screenWords } from "./automod";
import type { Hold } from "./held";
import { screenRaiders } from "./raid";
import { screenMentions } from "./safety";

export interface Written {
  sender: Person;
  nebula: KeptNebula;
  content: Partial<Message>;
}

/** Each gives why the message has to wait, if it has to. */
const SCREENS: ((world: World, constellation: Constellation, written: Written) => Hold | null)[] = [
  screenRaiders,
  screenWords,
  screenMentions,
];

/** Those who keep order write as they like. */
export function screen(world: World, constellation: Constellation, written: Written): Hold | null {
  if (isStaff(constellation, written.sender)) return null;
  for (const look of SCREENS) {
    const hold = look(world, constellation, written);
    if (hold) return hold;
  }
  return null;
}
