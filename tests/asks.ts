import { contract } from "../bridge/contract";
import { type Ask, type Group, isMember } from "../bridge/operation";

const asksIn = (group: Group, parents = ""): [path: string, ask: Ask][] =>
  Object.entries(group).flatMap(([name, entry]) => {
    if (!isMember(entry)) return asksIn(entry, `${parents}${name}.`);
    return entry.kind === "ask" ? [[parents + name, entry]] : [];
  });

/** Every operation that a page waits for, by its path, as "friends.list". */
export const ASKS = asksIn(contract);
