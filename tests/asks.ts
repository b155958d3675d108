import { contract } from "../bridge/contract";
import { type Ask, type Group, isMember } from "../bridge/operation";

const asksIn = (group: Group, parents = ""): [path: string, ask: Ask][] =>
  Object.entries(group).flatMap(([name, entry]) => {
    if (!isMember(entry)) return asksIn(entry, `${parents}${name}.`);
    return entry.kind === "ask" ? [[parents + name, entry]] : [];
  });

/** Every operation that a page waits for, by its path, as "friends.list". */
export const ASKS: ReadonlyMap<string, Ask> = new Map(asksIn(contract));

/** What the page gets of a handler's answer, once the host's frame has read it. */
export const asRead = (path: string, answer: unknown): unknown => ASKS.get(path)?.read(answer);
