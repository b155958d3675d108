/*
 * Turns the contract's nested groups into the object that a page uses. The walk collects the names
 * on its way down, and `channelName` makes each member's channel from them. Calls and
 * subscriptions then go through the given `Line`, so the transport can be swapped without touching
 * this code.
 */
import { channelName, contract, type Nimbro } from "./contract";
import { type Group, isMember, type Launch, type Member } from "./operation";

/** The way from a page to the host. */
export interface Line {
  invoke(channel: string, ...args: unknown[]): Promise<unknown>;
  send(channel: string, ...args: unknown[]): void;
  /** Gives back the end of this one subscription. */
  listen(channel: string, listener: (value: unknown) => void): () => void;
}

/** Builds `nimbro` from the contract. */
export function makeNimbro(line: Line, launch: Launch): Nimbro {
  function makeMember(member: Member, channel: string): unknown {
    switch (member.kind) {
      case "ask":
        // What `arrange` gives replaces the page's arguments altogether; without it they cross
        // unchanged.
        return (...args: unknown[]) => line.invoke(channel, ...(member.arrange?.(...args) ?? args));
      case "tell":
        return (...args: unknown[]) => line.send(channel, ...(member.arrange?.(...args) ?? args));
      case "hear":
        return (listener: (value: unknown) => void) =>
          line.listen(channel, (value) => {
            if (member.passes?.(value) ?? true) listener(value);
          });
      case "value":
        // Read while the object is built, so the page gets a plain value and not a function.
        return member.read(launch);
    }
  }

  const makeGroup = (group: Group, path: string[]): unknown =>
    Object.fromEntries(
      Object.entries(group).map(([name, entry]) => [
        name,
        isMember(entry)
          ? makeMember(entry, channelName([...path, name]))
          : makeGroup(entry, [...path, name]),
      ]),
    );

  return makeGroup(contract, []) as Nimbro;
}
